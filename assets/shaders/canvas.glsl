// The interface: corners come ready for the screen, colours are multiplied by their alpha.
layout(location = 0) in vec4 corner;
layout(location = 1) in vec2 onSheet;
layout(location = 2) in vec4 colour;
out vec2 place;
out vec4 tint;

void main() {
    place = onSheet;
    tint = colour;
    gl_Position = corner;
}
// pixel
uniform sampler2D sheet;
in vec2 place;
in vec4 tint;
out vec4 result;

void main() {
    result = texture(sheet, place) * tint;
}
