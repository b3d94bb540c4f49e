namespace Velmora.Start;

/// <summary>Tries out colours on the sprite or image of its own object, one colour at a time.</summary>
public sealed class Demo : Component, IUpdated
{
    /// <summary>The red values by which a hero's colours are found.</summary>
    public enum SwapIndex
    {
        Outline = 27,
        Skin1 = 67,
        Skin2 = 83,
        Skin3 = 238,
        Skin4 = 200,
    }

    Color[] swapTex = new Color[ColorSwapTool.Reds];
    bool showsOriginal;

    public ColorSwapColors[] listColorSwap = [];

    /// <summary>The colours that return after a temporary change.</summary>
    public Color[] mSpriteColors = new Color[ColorSwapTool.Reds];
    public bool executeInEditMode;
    public bool originalColor;
    public bool initialized;

    protected override void OnCreated()
    {
        InitColorSwapTex();
        initialized = true;
    }

    public void Update()
    {
        if (!executeInEditMode)
            return;
        if (!originalColor)
        {
            showsOriginal = false;
            if (listColorSwap.Any(pair => pair.sourceColor != pair.targetColor))
                ChangeToTargetColors();
        }
        else if (!showsOriginal)
        {
            showsOriginal = true;
            InitColorSwapTex();
            ResetAllSpritesColors();
        }
    }

    public void ChangeToTargetColors()
    {
        if (initialized)
            InitColorSwapTex();
        foreach (var pair in listColorSwap)
            SwapColor(pair.sourceColor, pair.targetColor);
        Apply();
    }

    public void ResetToDefault()
    {
        foreach (var pair in listColorSwap)
            SwapColor(pair.sourceColor, pair.sourceColor);
        Apply();
    }

    public void SwapColors(IReadOnlyList<SwapIndex> indexes, IReadOnlyList<Color> colors)
    {
        foreach (var (index, color) in indexes.Zip(colors))
            SwapColor((int)index, color);
        Apply();
    }

    /// <summary>Removes a colour. It is only seen with the next change.</summary>
    public void ClearColor(SwapIndex index) => SwapColor((int)index, default);

    public void SwapAllSpritesColorsTemporarily(Color color)
    {
        Array.Fill(swapTex, color);
        Apply();
    }

    public void ResetAllSpritesColors()
    {
        mSpriteColors.CopyTo(swapTex, 0);
        Apply();
    }

    public void ClearAllSpritesColors()
    {
        InitColorSwapTex();
        Apply();
    }

    /// <summary>Reads a colour from 0xRRGGBB.</summary>
    public static Color ColorFromInt(int c, float alpha = 1) =>
        ColorFromIntRGB(c >> 16 & 255, c >> 8 & 255, c & 255).WithAlpha(alpha);

    public static Color ColorFromIntRGB(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f);

    void InitColorSwapTex()
    {
        swapTex = new Color[ColorSwapTool.Reds];
        mSpriteColors = new Color[ColorSwapTool.Reds];
    }

    void SwapColor(Color source, Color target)
    {
        if (ColorSwapTool.EntryOf(source, Get<Sprite>()?.Picture ?? (Object as Image)?.Picture) is { } index)
            SwapColor(index, target);
    }

    void SwapColor(int index, Color target) => swapTex[index] = mSpriteColors[index] = target;

    void Apply()
    {
        var palette = Game.Palettes.Row(swapTex);
        if (Get<Sprite>() is { } sprite)
            sprite.Palette = palette;
        if (Object is Image image)
            image.Palette = palette;
    }
}
