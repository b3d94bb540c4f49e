using Velmora.World.Landscapes;

namespace Velmora.World;

/// <summary>Lets the shadows of clouds drift over places that lie under the open sky.</summary>
public sealed class CloudOffset : Manager<CloudOffset>, IUpdated
{
    public ScrollingPicture spriteCloud = null!;

    /// <summary>The speed of the shadows, in pictures a second.</summary>
    public float offsetX = 0.024f;
    public float offsetY = 0.012f;

    public void Update()
    {
        spriteCloud.Object.IsActiveItself = LocationManager.Instance.currentLocation is { HasClouds: true };
        Drift(new Vector2(offsetX, offsetY) * Game.Time.Game.Delta);
    }

    /// <summary>
    /// Moves the shadows along when the whole scene jumps by some cells, so that nobody sees the jump.
    /// </summary>
    public void Follow(Vector2 jump) => Drift(jump * Frame.ArtPixels / spriteCloud.Picture!.Size);

    protected override void OnCreated() =>
        spriteCloud = Object
            .AddChild("Shadows")
            .Add(
                new ScrollingPicture
                {
                    Picture = Game.Pictures["cloud/shadow"],
                    Size = new Vector2(2 * Layout.Reach),
                    Order = DrawingOrder.CloudShadows,
                }
            );

    void Drift(Vector2 pictures)
    {
        var offset = spriteCloud.Offset + pictures;
        spriteCloud.Offset = offset - new Vector2(MathF.Floor(offset.X), MathF.Floor(offset.Y));
    }
}
