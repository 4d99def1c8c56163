#version 330 core

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 tint;

// Columns of the way from the drawn measure to -1..1.
uniform vec2 viewX;
uniform vec2 viewY;
uniform vec2 viewOrigin;

#ifdef EFFECTS
layout(location = 3) in vec4 grayFlashAmountRed;
layout(location = 4) in vec4 greenBlue;
flat out vec3 grayFlashAmount;
flat out vec3 effectColor;
#endif

#ifdef MASKED
// From there to 0..1 of the mask.
uniform vec2 maskX;
uniform vec2 maskY;
uniform vec2 maskOrigin;
out vec2 maskPlace;
#endif

out vec2 place;
out vec4 color;

void main()
{
    vec2 seen = viewX * position.x + viewY * position.y + viewOrigin;
    gl_Position = vec4(seen, 0.0, 1.0);
    place = texturePlace;
    color = tint;
#ifdef EFFECTS
    grayFlashAmount = grayFlashAmountRed.xyz;
    effectColor = vec3(grayFlashAmountRed.w, greenBlue.xy);
#endif
#ifdef MASKED
    maskPlace = maskX * seen.x + maskY * seen.y + maskOrigin;
#endif
}
