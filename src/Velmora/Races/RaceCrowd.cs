using Velmora.World.Landscapes;

namespace Velmora.Races;

/// <summary>
/// What a runner stirs up: dust behind his feet, people who jump where he passes, and all of them when a stage is won. It
/// only shows; a run stays what it is.
/// </summary>
sealed class RaceCrowd : Component
{
    /// <summary>The first one has settled before he needs it again.</summary>
    const int Puffs = 4;

    /// <summary>Below his shadow.</summary>
    const int BehindHero = 3;

    const int ConfettiOrder = 900;

    /// <summary>He passes whoever stands in his row or column, and not too far from it.</summary>
    const float InLine = 0.8f;

    /// <inheritdoc cref="InLine"/>
    const float Near = 5;

    readonly Particles[] dust = new Particles[Puffs];
    List<Onlooker> people = [];
    int steps;

    static Player Hero => GameManager.Instance.player;

    protected override void OnCreated()
    {
        for (var i = 0; i < Puffs; i++)
            dust[i] = Object.AddChild("Runner's Dust").Add(new Particles("runner_dust/Steps"));
        people = Object.FindAllBelow<Onlooker>();
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    /// <summary>A stage is won: confetti flies up from the cliff.</summary>
    public void Cheer()
    {
        foreach (var x in new[] { 0, LocationManager.Instance.currentLocation!.map.Width })
            Particles.Burst("confetti/Burst", Object, new Vector2(x, 1), ConfettiOrder);
        foreach (var onlooker in people)
            onlooker.Cheer();
    }

    void OnPlayerMove()
    {
        if (!TimeAttackManager.Instance.playing)
            return;
        // He is still seen where he leaves.
        var place = Hero.Object.Position;
        var puff = dust[steps++ % Puffs];
        puff.Object.Position = place;
        puff.Order = Extensions.GetSortingOrder(Hero.currentPosIndex.y) + BehindHero;
        puff.Play();
        foreach (var onlooker in people)
        {
            var apart = Vector2.Abs(onlooker.Object.Position - place);
            if (Math.Min(apart.X, apart.Y) < InLine && Math.Max(apart.X, apart.Y) < Near)
                onlooker.Cheer();
        }
    }
}
