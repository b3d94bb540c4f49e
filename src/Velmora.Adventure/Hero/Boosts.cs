namespace Velmora.Hero;

/// <summary>
/// The boosts that the dungeon lends the hero for one run, and the effects around him that show these and an additional
/// heart.
/// </summary>
public sealed class Boosts
{
    /// <summary>The boosts in percentage points.</summary>
    public const int CriticalPoints = 20;

    /// <inheritdoc cref="CriticalPoints"/>
    public const int EvasionPoints = 10;

    readonly Sprite shield;
    readonly Particles critical;
    readonly Particles evasion;
    readonly Particles heart;

    public Boosts(SceneObject around)
    {
        shield = around.AddChild("Shield").Add(new Sprite("hero/shield"));
        shield.Object.IsActiveItself = false;
        critical = around.AddChild("Critical Boost").Add(new Particles("hero/Critical"));
        evasion = around.AddChild("Evasion Boost").Add(new Particles("hero/Evasion"));
        heart = around.AddChild("Heart Boost").Add(new Particles("hero/Heart"));
        foreach (var particles in new[] { critical, evasion, heart })
            particles.Object.LocalPosition = Looks.Head / 2;
        HeartLoan.Instance.Changed += isLent => Show(heart, isLent);
    }

    public int Critical { get; private set; }
    public int Evasion { get; private set; }
    public bool shieldBoostDungeonEnabled { get; private set; }

    public void LendCritical(bool isLent)
    {
        Critical = isLent ? CriticalPoints : 0;
        Show(critical, isLent);
    }

    public void LendEvasion(bool isLent)
    {
        Evasion = isLent ? EvasionPoints : 0;
        Show(evasion, isLent);
    }

    /// <summary>Raises or ends the hero's shield. It takes the next hit, and bursts.</summary>
    public void LendShield(bool isLent)
    {
        shieldBoostDungeonEnabled = isLent;
        if (isLent)
            Raise();
        else
            Burst();
    }

    /// <summary>Draws the effects in front of the hero's clothes.</summary>
    public void SetOrder(int order)
    {
        shield.Order = order;
        critical.Order = order + 1;
        evasion.Order = order + 2;
        heart.Order = order + 3;
    }

    static void Show(Particles particles, bool isShown)
    {
        if (isShown)
            particles.Play();
        else
            particles.Stop();
    }

    void Raise()
    {
        shield.KillTweens();
        shield.Object.KillTweens();
        shield.Alpha = 0;
        shield.Object.LocalScale = Vector2.Zero;
        shield.Object.IsActiveItself = true;
        shield.FadeTo(1, 0.3f);
        shield.Object.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
    }

    void Burst()
    {
        shield.KillTweens();
        shield.Object.KillTweens();
        shield.FadeTo(0, 0.4f);
        shield.Object.ScaleTo(1.5f, 0.5f).OnDone(() => shield.Object.IsActiveItself = false);
    }
}
