namespace Velmora.Enemies;

/// <summary>
/// Stars that circle over an enemy while it is open to blows. They go out one by one; with the last one the enemy
/// recovers.
/// </summary>
sealed class DizzyStars : Drawable
{
    /// <summary>One star stands for about so much time.</summary>
    const float SecondsPerStar = 0.4f;
    const int Fewest = 3;
    const int Most = 8;

    /// <summary>Time in which a star circles once.</summary>
    const float RoundSeconds = 1.4f;

    /// <summary>Height of the ring as a share of its width, because it is seen from the side.</summary>
    const float Flatness = 0.23f;

    /// <summary>Time in which a star shrinks.</summary>
    const float ShrinkSeconds = 0.1f;

    readonly Picture star = Game.Current.Pictures["enemy/dizzy"];

    /// <summary>The moment when the stars have appeared.</summary>
    double begin;

    /// <summary>The moment when the last star goes out.</summary>
    double end;
    int count;

    /// <summary>Radius of the ring of stars, in tiles.</summary>
    public float Radius { get; init; } = 0.47f;

    /// <param name="order">The drawing order, in front of the dizzy enemy.</param>
    public void Show(float seconds, int order)
    {
        Order = order;
        begin = Game.Time.Game.Now;
        end = begin + seconds;
        count = Math.Clamp((int)MathF.Round(seconds / SecondsPerStar), Fewest, Most);
    }

    /// <summary>Changes the moment when the last star goes out. Some stars must still be there.</summary>
    public void LastUntil(double moment) => end = moment;

    public void Hide() => end = 0;

    /// <summary>An enemy that comes out of a pool isn't dizzy.</summary>
    protected override void Reset() => Hide();

    public override void Draw(DrawList list)
    {
        var now = Game.Time.Game.Now;
        if (now >= end)
            return;
        var each = (float)(end - begin) / count;
        for (var i = 0; i < count; i++)
        {
            var left = (float)(end - now) - i * each;
            if (left <= 0)
                return;
            var (sin, cos) = MathF.SinCos(MathF.Tau * ((float)(now - begin) / RoundSeconds + (float)i / count));
            var place =
                Matrix3x2.CreateScale(Math.Min(1, left / ShrinkSeconds) / Frame.ArtPixels)
                * Matrix3x2.CreateTranslation(cos * Radius, sin * Radius * Flatness)
                * Object.World;
            list.Add(star, place, Order, new Look(Color.White, Unlit: true));
        }
    }
}
