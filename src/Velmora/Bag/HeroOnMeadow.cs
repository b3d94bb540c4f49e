using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// The hero on a meadow, as he is dressed. If the picture would cut his ride, both are seen from further away.
/// </summary>
sealed class HeroOnMeadow : Widget
{
    /// <summary>
    /// The least share of a ride that has to be seen. Without it, the tips of wings would keep the hero small.
    /// </summary>
    const float LeastShare = 0.9f;

    readonly Meadow near = new Meadow(edge: 64, zoom: 2).Fill();
    readonly Meadow far = new Meadow(edge: 94).Fill();

    public HeroOnMeadow()
    {
        Add(near);
        Add(far);
        Add(Hero);
        Clips = true;
    }

    public HeroPreview Hero { get; } = new();

    protected override void OnResized() => ChooseDistance();

    public void Ride(PlayerEquipment? animal)
    {
        Hero.Ride(animal);
        ChooseDistance();
    }

    void ChooseDistance()
    {
        var isFar = Hero.RideWidth * LeastShare > Width;
        near.IsActiveItself = !isFar;
        far.IsActiveItself = isFar;
        Hero.LocalScale = new Vector2(isFar ? 0.5f : 1);
        Hero.At(Anchor.Bottom, 0, isFar ? 30 : 18);
    }
}
