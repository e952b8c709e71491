"""What the code names and nobody has made: pictures, sounds and texts."""
import json
import re


def faults(code, assets):
    """One line for each. Names that the code puts together are left to the tests."""
    made = {path.name for path in assets.rglob("*.*")}
    frames = "".join(path.read_text() for path in assets.rglob("*.plist"))  # pictures within a picture
    for path in sorted(code.rglob("*.*")):
        if path.is_relative_to(code / "desktop"):
            continue
        text = path.read_text()
        for name in re.findall(r'"(?:\w+/)*([A-Za-z0-9][^"%/\n]*\.(?:png|ogg))"', text):
            if name not in made and name not in frames:
                yield f"{path.name} names {name}, which isn't made"
        for key, folder in re.findall(r'\b(?:localized|capitals)\("([^"]+)"(?:, "(\w+)")?\)', text):
            if key not in json.loads((assets / "i18n" / folder / "en.json").read_text("utf-8")):
                yield f"{path.name} names {key}, which isn't among the texts"
