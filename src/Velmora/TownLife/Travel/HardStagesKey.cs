using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// The button that turns the choice of worlds over to the hard stages. It has a mark and pulses as long as they are
/// new.
/// </summary>
sealed class HardStagesKey : PlaceKey
{
    const float BeatScale = 1.075f;
    const float BeatSeconds = 0.5f;
    const int Beats = 20;

    readonly WaitingMark notificationHardStages = new();

    public HardStagesKey(Action turn)
        : base("HardStages", turn, Tone.Ember) => Add(notificationHardStages);

    /// <summary>Whether the player hasn't looked at the hard stages yet.</summary>
    public bool AreNew
    {
        get => notificationHardStages.IsActiveItself;
        set => notificationHardStages.IsActiveItself = value;
    }

    /// <summary>Makes the button glow once the player has won a world, and pulse while the stages are new.</summary>
    public void Lure()
    {
        Calm();
        this.Glow(isLuring: SaveManager.Instance.currentWorldId > 0);
        if (AreNew)
            this.ScaleTo(BeatScale, BeatSeconds).Repeat(Loop.Yoyo, Beats).InRealTime();
    }

    public void Calm()
    {
        this.Glow(isLuring: false);
        this.KillTweens();
        LocalScale = Vector2.One;
    }
}
