namespace Velmora.World;

/// <summary>
/// Darkens a place even more than <see cref="Evening"/>: the moon is up, and fireflies carry the only light.
/// </summary>
[MapExtra(Word)]
sealed class Night : Evening
{
    public new const string Word = "night";

    const int Fireflies = 9;

    /// <summary>The reach of a firefly's light, in cells.</summary>
    const float FireflyReach = 1.3f;

    /// <summary>Seconds in which the slowest firefly would fly once around.</summary>
    const float SlowestRound = 9;

    static readonly Color moonlight = Color.Parse("#8f92d2");

    /// <summary>The fireflies. Each flies around its home, at a pace in radians a second across and up.</summary>
    readonly List<(SceneObject Object, Vector2 Home, Vector2 Pace, PointLight Light)> swarm = [];

    protected override Color Ambient => moonlight;

    protected override void OnCreated()
    {
        base.OnCreated();
        var grid = Get<Location>()!.Grid;
        for (var i = 0; i < Fireflies; i++)
        {
            var firefly = Object.AddChild("Firefly");
            firefly.Add(new Sprite("firefly/firefly") { IsUnlit = true, Order = DrawingOrder.AboveTrees });
            var home = new Vector2(Share(i, 1) * (grid.Width - 4) + 2, -Share(i, 2) * (grid.Height - 5) - 2);
            var pace = new Vector2(0.5f + Share(i, 3), 0.5f + Share(i, 4)) * MathF.Tau / SlowestRound;
            var light = firefly.Add(new PointLight { Range = FireflyReach, Color = Color.Parse("#e8f7a0") });
            swarm.Add((firefly, home, pace, light));
        }

        static float Share(int number, int question) => Landscapes.Chance.Of(number, question, question: 90);
    }

    /// <summary>Moves each firefly on its own round, and dims it now and then.</summary>
    public override void Update()
    {
        base.Update();
        var now = (float)Game.Time.Game.Now;
        foreach (var (firefly, home, pace, light) in swarm)
        {
            var turn = now * pace.X + home.X;
            var lift = now * pace.Y + home.Y;
            firefly.LocalPosition = home + new Vector2(MathF.Sin(turn) * 1.4f, MathF.Sin(lift) * 0.8f);
            light.Intensity = 0.35f + 0.65f * MathF.Abs(MathF.Sin(turn + lift));
        }
    }
}
