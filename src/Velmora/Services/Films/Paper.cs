namespace Velmora.Services;

/// <summary>The film's background: sky and ground on old paper, with a scratch now and then.</summary>
sealed class Paper : Widget
{
    /// <summary>The height at which the actors stand, as a share of the picture's height.</summary>
    public const float Ground = 0.28f;
    const float Horizon = 0.36f;

    /// <summary>How often the film changes. Every third moment has a scratch, each far from the one before.</summary>
    const int MomentsPerSecond = 9;
    const int MomentsPerScratch = 3;
    const int BetweenScratches = 137;

    static readonly Color sky = Color.Parse("#f9efdb");
    static readonly Color soil = Color.Parse("#edcc91");
    static readonly Color line = Color.Parse("#ddb77f");

    protected override void Draw(Brush brush)
    {
        var ground = new Vector2(Size.X, FilmFormat.HeightOf(Horizon, Size));
        brush.Rectangle(Corner, Size, sky);
        brush.Rectangle(Corner, ground, soil);
        brush.Rectangle(Corner + new Vector2(0, ground.Y), new Vector2(Size.X, 2), line);
        var moment = (int)(Game.Time.Real.Now * MomentsPerSecond);
        if (moment % MomentsPerScratch != 0)
            return;
        var scratch = new Vector2(moment * BetweenScratches % (int)Size.X, 0);
        brush.Rectangle(Corner + scratch, new Vector2(1, Size.Y), line);
    }
}
