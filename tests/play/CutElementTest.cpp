/*
 * Reads short JSON texts into elements and checks the fields that result. Each row pairs a text
 * with a condition in the form of a lambda, and a new element is prepared for each, so nothing is
 * left over from the row before. Wrong types, missing numbers and values out of range must give
 * the default instead of a failure.
 */
#include "foundation/VertexArray.h"
#include "play/CutElement.h"

#include <doctest/doctest.h>
#include <rapidjson/document.h>

using Points = std::vector<Point>;

TEST_CASE("an element reads what its file says, and nothing from damaged parts") {
    ObjectPool pool;
    using Element = const CutElement&;
    const struct {
        const char* json;
        // The lambdas capture nothing and so convert to a plain function pointer, which lets them
        // stand in a table.
        bool (*holds)(Element);
    } cases[] = {
        // Flags are true by the literal only, and the first of two members counts.
        {R"({"ki":true})", [](Element e) { return e.isKiller && !e.isGrenadeKiller; }},
        {R"({"ki":1,"hs":"true"})", [](Element e) { return !e.isKiller && !e.isHostage; }},
        {R"({"f":false,"f":true})", [](Element e) { return !e.isFixed; }},

        // Who names no body means the element 0.
        {R"({"t":3})", [](Element e) { return e.type == CutElementTypeRope && e.polygonIndexA == 0; }},
        {R"({"pia":-1,"pib":2.5})", [](Element e) { return e.polygonIndexA == -1 && e.polygonIndexB == 0; }},
        {R"({"ct":"3","ms":"1","mt":1e300,"rl":7})",
         [](Element e) { return !e.hitCount && !e.motorSpeed && !e.maxMotorTorque && e.ropeExtraLength == 7; }},

        // Files have y down.
        {R"({"ce":[1,2.5,3]})",
         [](Element e) {
             // The third number is ignored, and y changes its sign on reading.
             return e.center == Point{1, -2.5};
         }},
        {R"({"ce":[2001,-2000]})",
         [](Element e) {
             // 2001 is out of range and becomes 0, while -2000 is still accepted. Each coordinate
             // is judged by itself.
             return e.center == Point{0, 2000};
         }},
        {R"({"ce":[5],"la":{"x":1},"lb":["a",4]})",
         [](Element e) {
             // A list with a single number gives no point at all, but a wrong entry in a full pair
             // costs only that coordinate: ["a", 4] gives (0, -4).
             return e.center == Point{} && e.anchorA == Point{} && e.anchorB == Point{0, -4};
         }},

        // Outlines: a header of two, and a lone last number is dropped.
        {R"({"v":[3,1,10,20,30]})",
         [](Element e) {
             // After the header 3 and 1 come 10 and 20 as a point, and 30 has no partner. The
             // count is taken from the file as it stands, though there is only one point.
             return e.vertices->count == 3 && e.vertices->mode == 1 && e.vertices->vertices == Points{{10, -20}};
         }},
        {R"({"v":[3]})", [](Element e) { return e.vertices->count == 3 && e.vertices->vertices.empty(); }},
        {R"({"v":7})", [](Element e) { return e.vertices && e.vertices->vertices.empty(); }},
        {R"({"p":[[0,0,10,0,10,10],null]})",
         [](Element e) {
             // The null is left out and doesn't become an empty part.
             return e.parts.size() == 1 && e.parts[0]->vertices == Points{{0, 0}, {10, 0}, {10, -10}};
         }},
        {R"({"tp":{"p":[1,2],"h":[[3,4]]}})",
         [](Element e) {
             return e.texturedOutline->vertices == Points{{1, -2}} && e.texturedHoles[0]->vertices == Points{{3, -4}};
         }},
        {R"({"tp":[1,2]})", [](Element e) { return !e.texturedOutline; }},

        {R"({"swi":[3,3,"7",5]})",
         [](Element e) {
             // A number given twice does no harm. The text "7" isn't taken for a number, and the 5
             // after it is still read.
             return e.switchIndexesContains(5) && e.switchIndexesContains(3) && !e.switchIndexesContains(7);
         }},
        {"[]", [](Element e) { return e.parts.empty() && e.vertices; }},
    };
    for (const auto& c : cases) {
        CAPTURE(c.json);
        rapidjson::Document json;
        json.Parse(c.json);
        CutElement* element = CutElement::create();
        element->prepareWithDictionary(json);
        CHECK(c.holds(*element));
    }
}
