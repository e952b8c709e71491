"""White signs for buttons; the code multiplies their colour in."""
from kit import Drawing

WHITE = "#ffffff"


def thin_cross():
    return Drawing(100, 100).shape("M14 14L86 86M86 14L14 86", ink=WHITE, line=12)


pictures = {
    "Icons/IconViewTypeThinCross.png": thin_cross,
}
