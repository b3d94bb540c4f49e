using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// The hero among townspeople. He says hello in whatever language the player looks at. Where height runs short, less is
/// seen of the trees.
/// </summary>
sealed class Greeters : Widget
{
    const float UsualHeight = 84;

    const float Rim = 4;

    /// <summary>Height of the trees above the ground on which all stand.</summary>
    const float TreesHeight = 42;

    /// <summary>Height of everybody's soles above the lower edge.</summary>
    const float GroundHeight = 8;

    /// <summary>Who stands beside the hero, and how far from him. All of them live in the town.</summary>
    static readonly (string Sheet, float Aside)[] people =
    [
        ("raccoon", -112),
        ("hare", -74),
        ("sheep", -38),
        ("hedgehog", 38),
        ("beaver", 74),
        ("rat", 112),
    ];

    readonly HeroPreview hero = new() { LocalScale = new Vector2(0.5f) };
    readonly Label words = new(style: Lettering.Bold) { MaxLines = 1 };

    public Greeters()
    {
        var scene = new Widget("Scene") { new Meadow(edge: TreesHeight).Fill() };
        foreach (var (sheet, aside) in people)
        {
            scene.Add(new Image("hero/shadow").At(Anchor.Bottom, aside, GroundHeight - 3));
            scene.Add(new Figure(sheet, zoom: 1).At(Anchor.Bottom, aside, GroundHeight));
        }
        scene.Add(hero.At(Anchor.Bottom, 0, GroundHeight));
        Add(new Image("panels/tray").Fill());
        Add(scene.Fill(Rim).Clipping());
        Add(
            new Row(padding: (9, 4))
            {
                new Image("panels/balloon").Fill().Floating(),
                new Image("panels/balloon_tip").At(Anchor.Bottom, 0, -5).Floating(),
                words,
            }.At(Anchor.Top, 0, -6)
        );
        this.High(UsualHeight);
    }

    /// <summary>Shows the hero as he is dressed.</summary>
    public void ShowHero() => hero.ShowOwn();

    /// <summary>Lets the hero say something, with a small hop.</summary>
    public void Say(string greeting)
    {
        if (words.Text == greeting)
            return;
        words.Text = greeting;
        hero.Hop();
    }
}
