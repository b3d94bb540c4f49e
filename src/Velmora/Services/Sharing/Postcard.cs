using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Services;

/// <summary>
/// A picture for friends: a cream card with the game's name and a framed scene. The card itself is never on the screen,
/// only photographed.
/// </summary>
public sealed class Postcard : Widget
{
    /// <summary>Measured in art pixels, which are two pixels of the picture wide.</summary>
    const int CardWidth = 384;

    /// <inheritdoc cref="CardWidth"/>
    const int CardHeight = 512;
    const int Zoom = 2;

    /// <summary>The width of the card's frame above the window and beside it.</summary>
    const float Rim = 12;

    /// <summary>The height of the card below its window, where the game's name stands.</summary>
    const float Foot = 82;

    /// <summary>The size of the card's folded corner.</summary>
    const int FoldSize = 38;

    /// <summary>The meadow and the race are enlarged by this factor.</summary>
    const float SceneZoom = 2;

    /// <summary>The way from the card's middle up to the middle of its window, in tiles.</summary>
    static readonly Vector2 windowMiddle = new(0, (Foot - Rim) / 2 / Frame.ArtPixels);

    /// <summary>The size of the card's window, in tiles.</summary>
    static readonly Vector2 window = new Vector2(CardWidth - 2 * Rim, CardHeight - Rim - Foot) / Frame.ArtPixels;

    /// <summary>The middle of the place that the card shows; null if the card brings its own picture.</summary>
    Vector2? view;

    /// <summary>1, or 2 for a place that doesn't fit into the window: it is seen from twice as far.</summary>
    int distance = 1;
    Color background;

    /// <summary>The place that was built only for the card, and is removed with it; null for most cards.</summary>
    SceneObject? studio;

    Postcard()
        : base("Postcard") => this.Sized(CardWidth, CardHeight).At(Anchor.Center);

    // ---- The four kinds

    /// <summary>The player's hero, dressed and on his animal, in a meadow.</summary>
    public static Postcard OfHero(string number) => new Postcard().Show("postcard/meadow", 34, Hero()).Finish(number);

    /// <summary>The player's hero before the great stopwatch, with his best time.</summary>
    public static Postcard OfRace(string bestTime)
    {
        var figures = new GoldFigures { LocalScale = new(SceneZoom) };
        figures.Show(bestTime);
        return new Postcard().Show("postcard/race", 20, Hero(rides: false), figures.At(Anchor.Top, 0, -64)).Finish("");
    }

    /// <summary>A place of the world, with all that stands there.</summary>
    /// <param name="middle">The middle of what the card shows.</param>
    /// <param name="size">The size of all that should be visible, in tiles.</param>
    /// <param name="studio">The place, if it was built only for the card. It is removed together with that.</param>
    public static Postcard OfPlace(
        Vector2 middle,
        Color background,
        string number,
        Vector2 size = default,
        SceneObject? studio = null
    ) =>
        new Postcard
        {
            studio = studio,
            view = middle,
            background = background,
            distance = size.X > window.X || size.Y > window.Y ? 2 : 1,
        }.Finish(number);

    /// <summary>
    /// Returns the middle of a place with this many cells. Cells reach half a tile around their own middles.
    /// </summary>
    public static Vector2 MiddleOf(float width, float height) => new(width / 2, 1 - height / 2);

    protected override void OnDestroyed() => studio?.Destroy();

    static HeroPreview Hero(bool rides = true)
    {
        var hero = new HeroPreview { IsMountSeenFromSide = true };
        hero.ShowOwn(rides);
        return hero;
    }

    Postcard Show(string picture, float ground, HeroPreview hero, params ReadOnlySpan<Widget> others)
    {
        hero.LocalScale = new(SceneZoom);
        var scene = new Widget
        {
            new Image(picture) { LocalScale = new(SceneZoom) }.At(Anchor.Center),
            hero.At(Anchor.Bottom, 0, ground),
        }
            .Fill(new Insets(Rim, Rim, Rim, Foot))
            .Clipping();
        foreach (var other in others)
            scene.Add(other);
        Add(scene);
        return this;
    }

    Postcard Finish(string number)
    {
        Add(new Image("postcard/frame").Fill());
        Add(new Image("logo").At(Anchor.Bottom, 0, 12));
        if (number != "")
            Add(
                new Plate(padding: (12, 4)) { new Label(style: Lettering.Plate.Large()) { Text = number } }
                    .At(Anchor.TopLeft, Rim + 8, -Rim - 8)
                    .High(28)
            );
        return this;
    }

    // ---- The photograph

    /// <summary>Draws the card as it is now.</summary>
    public Frame Photograph()
    {
        var frame = new Frame();
        frame.Begin(new Vector2(CardWidth, CardHeight) * Zoom);
        frame.Palettes = Game.Palettes;
        if (view is { } middle)
        {
            frame.Background = background;
            frame.LookAt(middle - windowMiddle * distance, (float)CardHeight / 2 / Frame.ArtPixels * distance);
            foreach (var drawable in Game.Drawables)
                drawable.Draw(frame.World);
        }
        frame.SetCanvas(Zoom);
        Game.Canvas.Draw(this, frame.Interface);
        return frame;
    }

    /// <summary>Makes the picture transparent where the card's corner is folded up.</summary>
    public static Shot CutCorner(Shot shot)
    {
        for (var up = 0; up < FoldSize * Zoom; up++)
        {
            var row = shot.Height - 1 - up;
            var missing = (FoldSize - up / Zoom) * Zoom;
            shot.Pixels.AsSpan(((row + 1) * shot.Width - missing) * 4, missing * 4).Clear();
        }
        return shot;
    }
}
