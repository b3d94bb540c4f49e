using Velmora.World.Landscapes;

namespace Velmora.Races;

/// <summary>
/// Effects around a runner: dust behind his feet, onlookers who jump where he passes, and confetti when a stage is won.
/// They don't influence the run.
/// </summary>
sealed class RaceCrowd : Component
{
    /// <summary>The number of dust clouds. The first one has settled before it is needed again.</summary>
    const int Puffs = 4;

    /// <summary>The dust lies below the hero's shadow.</summary>
    const int BehindHero = 3;

    const int ConfettiOrder = 900;

    /// <summary>
    /// An onlooker cheers when the hero is in his row or column, and no further away than <see cref="CheerDistance"/>.
    /// </summary>
    const float InLine = 0.8f;

    /// <inheritdoc cref="InLine"/>
    const float CheerDistance = 5;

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

    /// <summary>Cheers for a stage that is won. Confetti flies up from the cliff.</summary>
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
        // The hero is still drawn on the cell that he leaves.
        var place = Hero.Object.Position;
        var puff = dust[steps++ % Puffs];
        puff.Object.Position = place;
        puff.Order = Extensions.GetSortingOrder(Hero.currentPosIndex.y) + BehindHero;
        puff.Play();
        foreach (var onlooker in people)
        {
            var apart = Vector2.Abs(onlooker.Object.Position - place);
            if (Math.Min(apart.X, apart.Y) < InLine && Math.Max(apart.X, apart.Y) < CheerDistance)
                onlooker.Cheer();
        }
    }
}
