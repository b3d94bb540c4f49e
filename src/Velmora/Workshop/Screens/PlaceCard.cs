using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A card with the picture of a place and its name.</summary>
sealed class PlaceCard : Pressable
{
    const float LockedAlpha = 0.75f;

    /// <param name="isLocked">Whether the place is still closed. A press then tells what it needs.</param>
    public PlaceCard(string name, Image picture, Action choose, bool isLocked = false)
        : base(choose)
    {
        this.High(168);
        Add(new Image("panels/slot").Fill());
        Add(
            new Column(gap: 4, padding: 7)
            {
                new Widget { picture }
                    .High(132)
                    .Clipping(),
                new Label(name, Lettering.Bold),
            }.Fill()
        );
        if (!isLocked)
            return;
        picture.Alpha = LockedAlpha;
        Add(new Image("icons/lock").At(Anchor.TopRight, 3, 4));
    }
}
