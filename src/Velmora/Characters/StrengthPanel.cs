using Velmora.Engine.Text;
using AccessoryType = Velmora.Characters.PlayerEquipment.AccessoryType;

namespace Velmora.Characters;

/// <summary>His hearts and chances. What an accessory has just changed pulses, green for more and red for less.</summary>
public sealed class StrengthPanel : Well
{
    const float PulseSeconds = 0.2f;
    const float Pulse = 1.6f;

    static readonly TextStyle plain = Lettering.Bold.FromStart();
    static readonly TextStyle more = plain with { Color = Color.Parse("#00845c") };
    static readonly TextStyle less = plain with { Color = Color.Parse("#b21853") };
    static readonly (AccessoryType Type, Player.Attribute Attribute, string Icon)[] rows =
    [
        (AccessoryType.Luck, Player.Attribute.Luck, "icons/luck"),
        (AccessoryType.Evasion, Player.Attribute.Evasion, "icons/evasion"),
        (AccessoryType.Critical, Player.Attribute.Critical, "icons/critical"),
    ];

    readonly ContainerAttributeInfo info;
    readonly Label[] chances = new Label[rows.Length];
    readonly int[] shown = new int[rows.Length];
    readonly List<Image> hearts = [];
    readonly Row parentHearts = new(gap: 4, along: Align.Center);
    int shownHearts;

    static Player Hero => GameManager.Instance.player;

    public StrengthPanel(ContainerAttributeInfo info)
        : base(gap: 6, padding: (8, 8))
    {
        this.info = info;
        IsColumn = true;
        Across = Align.Fill;
        Add(parentHearts.High(16));
        for (var i = 0; i < rows.Length; i++)
        {
            Add(new Rule());
            Add(Chance(i));
        }
    }

    Pressable Chance(int index)
    {
        var (type, _, icon) = rows[index];
        var button = new Pressable();
        button.Add(
            new Row(gap: 5)
            {
                new Widget { new Image(icon) }.Sized(20, 22),
                // The value stands beside its name where there is room, else below it.
                new Grid(columns: 2, leastWidth: 52)
                {
                    new Label($"{type}AttributeTitle", Lettering.Note.FromStart()) { MaxLines = 1 },
                    new Label(style: plain).In(out chances[index]),
                }.Growing(),
            }.Fill()
        );
        button.Pressed += _ => info.Show(type, button);
        // Keys only click.
        button.Clicked += () => info.Show(type, button);
        return button;
    }

    /// <summary>As it is now, without a word about what has changed.</summary>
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

    /// <summary>A boost's heart goes again, so it isn't counted here.</summary>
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
        return widget.ScaleTo(Pulse, PulseSeconds).Repeat(Loop.Yoyo, 2).InRealTime();
    }
}
