using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>A spotlight that follows the hero, always a little late.</summary>
[MapExtra("spotlight")]
sealed class Spotlight : Component, IUpdated
{
    /// <summary>The share of the light's way to the hero that is left after a second.</summary>
    const float ShareLeftAfterSecond = 0.02f;

    /// <summary>The light's middle stays so far from the walls, which the light never climbs.</summary>
    static readonly Vector2 margin = new(3.2f, 2.4f);

    SceneObject light = null!;

    // The corners of the area in which the light's middle stays.
    Vector2 least;
    Vector2 most;

    Vector2 Goal => Vector2.Clamp(GameManager.Instance.player.Object.Position, least, most);

    protected override void Start()
    {
        var hall = Get<Stage>()!.Grid;
        least = new Vector2(margin.X, margin.Y - hall.Height);
        most = new Vector2(hall.Width - margin.X, -margin.Y);
        light = Object.AddChild("Spotlight");
        light.Add(new Sprite("lacquer/spotlight") { Order = Layout.OnFloor });
        light.Position = Goal;
    }

    public void Update() =>
        light.Position = Vector2.Lerp(Goal, light.Position, MathF.Pow(ShareLeftAfterSecond, Game.Time.Game.Delta));
}
