// The ground and the sand on it. They are one surface, coloured by the picture that was painted for its tile.
layout(location = 0) in vec3 position;
uniform mat4 toClip;
uniform vec2 corner;
uniform vec3 camera;
uniform vec2 hazeRange;
out vec2 place;
out float far;
#ifdef FULL
uniform mat4 toSun;
out vec3 inSun;
#endif
#ifdef CORRECTED
uniform vec2 mapCorner;
uniform float bakedShadow;
out vec2 onMap;
out vec3 kept;                  // share of its colour that the ground keeps in a shadow
#endif

void main() {
    place = (position.xz - corner) / 8.;
    far = smoothstep(hazeRange.x, hazeRange.y, distance(camera, position)) * 0.72;
    gl_Position = toClip * vec4(position, 1.);
#ifdef FULL
    inSun = (toSun * vec4(position + vec3(0., 0.05, 0.), 1.)).xyz * 0.5 + 0.5;
#endif
#ifdef CORRECTED
    onMap = (position.xz - mapCorner - sun.xz / sun.y * position.y) / 128.;
    // This is exact for ground of this brightness only, but much faster than to work out the light of each pixel. What
    // casts the shadow also hides most of the sky, as in paint.glsl.
    vec3 albedo = vec3(0.65), up = vec3(0., 1., 0.);
    kept = toned(lit(albedo, 0.38, up, towardsEye, 1. - bakedShadow)) / toned(lit(albedo, 1., up, towardsEye, 1.));
#endif
}

// pixel
in vec2 place;
in float far;
uniform vec3 part;              // corner and size of the tile on its picture, as shares of the picture
uniform sampler2D picture;      // alpha is a third of the sunlight that was painted, plus two thirds where sand lies
out vec4 colour;
#ifdef TINTED
uniform int fieldCount;
uniform vec4 fields[4];         // two corners of each sand field, as shares of the tile
uniform vec4 tints[4];
uniform vec4 flashes[4];
#endif
#ifdef CORRECTED
in vec2 onMap;
in vec3 kept;
uniform sampler2D unpaintedShadows;
#endif
#ifdef FULL
in vec3 inSun;
uniform vec3 shade;
#endif

void main() {
    vec4 ground = texture(picture, part.xy + place * part.z);
    vec3 land = ground.rgb;
#ifdef TINTED
    float covered = clamp(3. * ground.a - 1., 0., 1.);
    float deepest = 0.;
    vec3 tint = vec3(1.);
    vec4 flash = vec4(0.);
    for (int i = 0; i < fieldCount; i++) {
        vec2 inside = min(place - fields[i].xy, fields[i].zw - place);
        float depth = min(inside.x, inside.y);
        if (depth > deepest) {
            deepest = depth;
            tint = tints[i].rgb;
            flash = flashes[i];
        }
    }
    land = mix(land, mix(land * tint, flash.rgb, flash.a), covered);
#endif
#ifdef CORRECTED
    float painted = 1. + 2. * covered - 3. * ground.a;
    land *= mix(vec3(1.), kept / mix(vec3(1.), kept, painted), texture(unpaintedShadows, onMap).r);
#endif
#ifdef FULL
    land *= mix(shade, vec3(1.), sunlight(inSun));
#endif
    colour = vec4(mix(land, haze, far), 1.);
}
