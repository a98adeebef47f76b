// Presses things flat onto the ground: along the sun's rays, which gives their shadows (red), and straight down, which
// gives the places where they touch the ground (green).
layout(location = 0) in vec3 position;
uniform vec2 corner;
uniform float side;
uniform float isContact;
out vec3 point;

void main() {
    point = position;
    vec2 place = position.xz - (isContact > 0.5 ? vec2(0.) : sun.xz / sun.y * position.y);
    gl_Position = vec4((place - corner) / side * 2. - 1., 0., 1.);
}

// pixel
in vec3 point;
uniform vec2 mapCorner;
uniform float isContact;
uniform sampler2D sandMap;
out vec4 colour;

void main() {
    // The sand is looked up for each pixel, because it can cover the middle of a face whose corners stick out.
    float height = point.y - textureLod(sandMap, (point.xz - mapCorner) / 128., 0.).a;
    if (height < 0.02 || isContact > 0.5 && height > 0.45) discard;      // buried, or too high to touch the ground
    colour = isContact > 0.5 ? vec4(0., 1., 0., 1.) : vec4(1., 0., 0., 1.);
}
