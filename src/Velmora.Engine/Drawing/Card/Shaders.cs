using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Velmora.Engine.Drawing.Card;

/// <summary>The shaders that turn corners into pixels on the graphics card.</summary>
sealed class Shaders : IDisposable
{
    /// <summary>The slots are the sheet, the palettes and the light map.</summary>
    public const int TextureSlots = 3;

    readonly Effect effect;
    readonly EffectParameter view;
    readonly EffectParameter lightPlace;
    readonly EffectParameter darkness;
    readonly EffectParameter lightMap;
    readonly EffectParameter palettes;
    readonly EffectTechnique plain;
    readonly EffectTechnique special;
    readonly EffectTechnique plainDark;
    readonly EffectTechnique specialDark;

    public Shaders(GraphicsDevice device)
    {
        var file = new EffectFile(
            Corners,
            vectors: ["view", "lightPlace", "darkness"],
            textures: ["sheet", "palettes", "lightMap"],
            attributes: ["point", "tint", "paint"]
        )
            .Add("plain", Varyings + Plain + InDaylight)
            .Add("special", Varyings + Special + InDaylight)
            .Add("plain, dark", Varyings + Plain + InTheDark)
            .Add("special, dark", Varyings + Special + InTheDark)
            .Add("pool", Varyings + PoolOfLight);
        effect = new Effect(device, file.Write());
        view = effect.Parameters["view"];
        lightPlace = effect.Parameters["lightPlace"];
        darkness = effect.Parameters["darkness"];
        lightMap = effect.Parameters["lightMap"];
        palettes = effect.Parameters["palettes"];
        plain = effect.Techniques["plain"];
        special = effect.Techniques["special"];
        plainDark = effect.Techniques["plain, dark"];
        specialDark = effect.Techniques["special, dark"];
        Pool = effect.Techniques["pool"];
    }

    /// <summary>The shader for a round pool of light.</summary>
    public EffectTechnique Pool { get; }

    /// <summary>The shader for pictures: plain ones, or those with a flash, a palette or a solid colour.</summary>
    public EffectTechnique Pictures(bool arePlain, bool isDark) =>
        arePlain ? (isDark ? plainDark : plain) : (isDark ? specialDark : special);

    public void SetPalettes(Texture2D table) => palettes.SetValue(table);

    /// <param name="place">
    /// The transformation from drawn pixels to the map: factors in X and Y, offsets in Z and W.
    /// </param>
    /// <param name="ambient">The brightness where no light reaches.</param>
    public void SetLightMap(Texture2D map, Vector4 place, Color ambient)
    {
        lightMap.SetValue(map);
        darkness.SetValue(new Xna.Vector4(ambient.R, ambient.G, ambient.B, 1));
        lightPlace.SetValue(new Xna.Vector4(place.X, place.Y, place.Z, place.W));
    }

    /// <param name="size">The target's size in pixels.</param>
    public void Use(EffectTechnique technique, Vector2 size)
    {
        view.SetValue(new Xna.Vector4(2 / size.X, -2 / size.Y, -1, 1));
        effect.CurrentTechnique = technique;
        technique.Passes[0].Apply();
    }

    public void Dispose() => effect.Dispose();

    const string Varyings = """
        varying vec2 onSheet;
        varying vec2 onLightMap;
        varying vec3 unlit;
        varying vec4 tinted;
        varying vec4 painted;

        """;

    /// <summary>
    /// The vertex shader. Its corners come in drawn pixels. The last lines are what the graphics library requires of
    /// every vertex shader.
    /// </summary>
    const string Corners =
        "uniform vec4 vs_uniforms_vec4[3]; uniform vec4 posFixup;"
        + "attribute vec4 point; attribute vec4 tint; attribute vec4 paint;"
        + Varyings
        + """
            void main()
            {
                vec4 view = vs_uniforms_vec4[0];
                vec4 light = vs_uniforms_vec4[1];
                gl_Position = vec4(point.xy * view.xy + view.zw, 0.0, 1.0);
                onSheet = point.zw;
                onLightMap = point.xy * light.xy + light.zw;
                unlit = vs_uniforms_vec4[2].rgb;
                tinted = tint;
                painted = paint;

                gl_Position.y *= posFixup.y;
                gl_Position.xy += posFixup.zw * gl_Position.w;
                gl_Position.z = gl_Position.z * 2.0 - gl_Position.w;
            }
            """;

    const string Plain = """
        uniform sampler2D sheet;

        vec4 picture() { return texture2D(sheet, onSheet) * tinted; }

        """;

    /// <summary>
    /// The shader for pictures with a flash, a palette or a solid colour. The four bytes of <c>paint</c> are the flash,
    /// the palette row in two bytes, and the flags of <see cref="Paint"/>. Sheets hold colours multiplied by opacity,
    /// but palettes are keyed by the original colour.
    /// </summary>
    static readonly string Special = $$"""
        uniform sampler2D sheet;
        uniform sampler2D palettes;

        vec4 picture()
        {
            vec4 bytes = floor(painted * 255.0 + 0.5);
            vec4 color = texture2D(sheet, onSheet);
            if (mod(bytes.w, {{Paint.Solid * 2}}.0) >= {{Paint.Solid}}.0)
                color = vec4(1.0);
            float row = bytes.y + bytes.z * 256.0;
            if (row > 0.5 && color.a > 0.0)
            {
                float red = floor(color.r / color.a * 255.0 + 0.5);
                vec4 other = texture2D(palettes, vec2((red + 0.5) / 256.0, (row + 0.5) / {{Palettes.MostRows}}.0));
                if (other.a > 0.0)
                    color = other * color.a;
            }
            color.rgb = mix(color.rgb, vec3(color.a), painted.x);
            return color * tinted;
        }

        """;

    const string InDaylight = "void main() { gl_FragColor = picture(); }";

    /// <summary>
    /// Light falls off in steps with clear edges, in the style of the pixel art. They are cut only here, after all
    /// lights have met: so the rims of two pools end where these touch, instead of crossing like rings on water. The
    /// brightest step has the warmth of a flame. It is redder rather than yellower: on blue slabs, yellow light is
    /// green, and looks like mould.
    /// </summary>
    static readonly string InTheDark = $$"""
        uniform sampler2D lightMap;

        vec3 brightness()
        {
            vec4 light = texture2D(lightMap, onLightMap);
            float step = floor(light.a * {{LightMap.Steps}}.0 + 0.5) / {{LightMap.Steps}}.0;
            vec3 warmth = step > 0.9 ? vec3(1.1, 1.02, 0.96) : vec3(1.0);
            return (unlit + (1.0 - unlit) * light.rgb * step / max(light.a, 0.004)) * warmth;
        }

        void main()
        {
            vec4 color = picture();
            if (floor(painted.w * 255.0 + 0.5) < {{Paint.Unlit}}.0)
                color.rgb *= brightness();
            gl_FragColor = color;
        }
        """;

    /// <summary>
    /// The rim of a pool is a circle. When it was uneven, the hero's light looked like an egg with dents.
    /// </summary>
    const string PoolOfLight = """
        void main()
        {
            gl_FragColor = tinted * (1.0 - smoothstep(0.1, 1.0, length(onSheet)));
        }
        """;
}
