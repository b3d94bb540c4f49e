using Velmora.Engine.Text;
using Velmora.Presents;
using Velmora.UI;
using AccessoryType = Velmora.Characters.PlayerEquipment.AccessoryType;

namespace Velmora.Bag;

/// <summary>
/// Shows the hero's hearts and chances. A value that an accessory has just changed pulses, green for more and red for
/// less.
/// </summary>
public sealed class StrengthPanel : Well
{
    const float PulseSeconds = 0.2f;
    const float PulseScale = 1.6f;

    /// <summary>The colour of figures that make the hero stronger.</summary>
    internal const string MoreColour = "#00845c";

    static readonly TextStyle plain = Lettering.Bold.FromStart();

    static readonly TextStyle more = plain with { Color = Color.Parse(MoreColour) };
    static readonly TextStyle less = plain with { Color = Color.Parse("#b21853") };
    static readonly (AccessoryType Type, Player.Attribute Attribute, string Icon)[] rows =
    [
        (AccessoryType.Luck, Player.Attribute.Luck, "icons/luck"),
        (AccessoryType.Evasion, Player.Attribute.Evasion, "icons/evasion"),
        (AccessoryType.Critical, Player.Attribute.Critical, "icons/critical"),
    ];

    readonly Label[] chances = new Label[rows.Length];

    /// <summary>The chances in percent that the panel shows.</summary>
    readonly int[] shown = new int[rows.Length];
    readonly List<Image> hearts = [];
    readonly Row parentHearts = new(gap: 4, along: Align.Center);
    int shownHearts;

    static Player Hero => GameManager.Instance.player;

    public StrengthPanel(ContainerAttributeInfo info)
        : base(gap: 5, padding: (8, 6))
    {
        IsColumn = true;
        Across = Align.Fill;
        Add(parentHearts.High(16));
        for (var i = 0; i < rows.Length; i++)
        {
            Add(new Rule());
            var (type, _, icon) = rows[i];
            Add(new ChanceRow(type, info, icon, chances[i] = new Label(style: plain)));
        }
    }

    /// <summary>Shows the present values without marking any change.</summary>
    public void Renew()
    {
        shownHearts = Hearts();
        for (var i = 0; i < rows.Length; i++)
            shown[i] = ChanceOf(i);
        Write();
    }

    public void ShowChanges()
    {
        if (shownHearts != Hearts())
            Animate(parentHearts);
        for (var i = 0; i < rows.Length; i++)
            if (ChanceOf(i) != shown[i])
            {
                var label = chances[i];
                label.Style = ChanceOf(i) > shown[i] ? more : less;
                Animate(label).OnDone(() => label.Style = plain);
            }
        Renew();
    }

    /// <summary>The heart of a boost isn't counted, because it will be gone again.</summary>
    static int Hearts() => Hero.MaxHP - (HealthBoostManager.Instance.HaveBoost() ? 1 : 0);

    static int ChanceOf(int index) => Math.Clamp(Hero.ChanceOf(rows[index].Attribute), 0, 100);

    void Write()
    {
        while (hearts.Count < shownHearts)
        {
            hearts.Add(new Image("icons/heart"));
            parentHearts.Add(hearts[^1]);
        }
        for (var i = 0; i < hearts.Count; i++)
            hearts[i].IsActiveItself = i < shownHearts;
        for (var i = 0; i < rows.Length; i++)
        {
            var lent = Hero.LentChanceOf(rows[i].Attribute);
            chances[i].Text = string.Create(
                CultureInfo.InvariantCulture,
                $"{shown[i]}%{(lent > 0 ? $" +{lent}%" : "")}"
            );
        }
    }

    static Tween Animate(Widget widget)
    {
        widget.KillTweens();
        widget.LocalScale = Vector2.One;
        return widget.ScaleTo(PulseScale, PulseSeconds).Repeat(Loop.Yoyo, 2).InRealTime();
    }
}
