// Stores how far things are from the sun, for the shadow map of full quality.
layout(location = 0) in vec3 position;
uniform mat4 toClip;

void main() { gl_Position = toClip * vec4(position, 1.); }

// pixel
out vec4 colour;

void main() { colour = vec4(1.); }
