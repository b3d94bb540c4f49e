using Velmora.UI;
using static Velmora.Dungeon.DungeonManager;

namespace Velmora.Dungeon;

/// <summary>A card with a boost, and how much it helps.</summary>
sealed class BoostCard : Pressable
{
    readonly Image picture = new();
    readonly Label points = new();
    readonly Label title = new();

    public BoostCard(BoostType type, Action? click = null)
        : base(click)
    {
        Add(new Image("panels/slot").Fill(new Insets(0, 0, 0, -1)));
        Add(
            new Widget { picture.At(Anchor.Center) }
                .FillTop(4)
                .High(76)
                .Clipping()
        );
        Add(
            new Column(gap: 2, along: Align.Center) { points, title }
                .FillBottom(4)
                .High(46)
        );
        IsEnabled = click is not null;
        Show(type);
    }

    /// <summary>Returns the boost in percent; 0 for the shield.</summary>
    public static int PointsOf(BoostType type) =>
        type switch
        {
            BoostType.Critical => Boosts.CriticalPoints,
            BoostType.Evasion => Boosts.EvasionPoints,
            _ => 0,
        };

    public void Show(BoostType type)
    {
        var tone = type switch
        {
            BoostType.Critical => Tone.Berry,
            BoostType.Evasion => Tone.Sky,
            _ => Tone.Gold,
        };
        picture.Picture = Game.Pictures[$"boosts/{type}".ToLowerInvariant()];
        points.Style = Lettering.Bold.Large() with { Color = tone.Line() };
        points.Text = type == BoostType.Shield ? "1×" : $"+{PointsOf(type)}%";
        title.Style = Lettering.Bold;
        title.Say($"{type}AttributeTitle");
    }
}
