// The interface. Corners arrive as places on the screen, and colours are already multiplied by their alpha.
layout(location = 0) in vec4 corner;
layout(location = 1) in vec2 onPicture;
layout(location = 2) in vec4 colour;
out vec2 place;
out vec4 tint;

void main() {
    place = onPicture;
    tint = colour;
    gl_Position = corner;
}

// pixel
uniform sampler2D picture;
in vec2 place;
in vec4 tint;
out vec4 result;

void main() {
    result = texture(picture, place) * tint;
}
