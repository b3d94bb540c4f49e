using Velmora.UI;

namespace Velmora.House;

/// <summary>The first time at home his large keys present themselves, before they take their places. Any key ends it.</summary>
sealed class Presentation : Widget
{
    const float Large = 1.5f;
    const float BetweenRows = 90;
    const float BetweenColumns = 210;

    readonly IReadOnlyList<HouseKey> keys;
    readonly List<HouseKey> large = [];
    readonly Backdrop mask = new();

    /// <param name="keys">As they stand in the end.</param>
    public Presentation(IReadOnlyList<HouseKey> keys)
    {
        this.keys = keys;
        Add(mask.Fill().Faded(0));
        foreach (var key in keys)
        {
            large.Add(key.Twin());
            large[^1].LocalScale = Vector2.Zero;
            Add(large[^1].At(Anchor.Center));
        }
    }

    public IEnumerator<Wait> Run()
    {
        using var noSteering = InputManager.Instance.DetectionHolds.Take();
        var patience = new Patience(mayEnd: true, Patience.StillWalkingSeconds);
        yield return patience.For(1.2f);
        mask.FadeTo(1, 0.25f);
        yield return patience.For(0.2f);

        var isWide = Game.Outside.Screen.IsLandscape;
        for (var i = 0; i < keys.Count; i++)
        {
            var place = i - (keys.Count - 1) / 2f;
            large[i].AnchoredPosition = isWide ? new(place * BetweenColumns, 0) : new(0, -place * BetweenRows);
            large[i].ScaleTo(Large, 0.3f).Ease(Ease.OutBack).Delay(0.25f * i);
        }
        yield return patience.For(2);

        for (var i = 0; i < keys.Count; i++)
        {
            var target = ToLocal(keys[i].ToScene(keys[i].Corner + keys[i].Size / 2)) - Corner - Size / 2;
            large[i].ScaleTo(1, 1).Ease(Ease.InOutBack);
            large[i].MoveAnchoredTo(target, 1).Ease(Ease.InBack).Delay(0.1f * i);
        }
        mask.FadeTo(0, 1);
        yield return patience.For(1.2f);
    }
}
