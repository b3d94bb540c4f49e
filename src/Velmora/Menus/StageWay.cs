using Velmora.UI;

namespace Velmora.Menus;

/// <summary>A part of the hero's way: the stages or rooms behind him, the one where he fell, and those ahead.</summary>
public sealed class StageWay : Widget
{
    readonly float width;
    readonly StageMark[] marks;
    readonly AvatarIcon hero = new();

    /// <summary>The number of places on the way, with that of the widget at its end.</summary>
    int length;

    /// <param name="most">The greatest number of marks.</param>
    public StageWay(int most, float width)
    {
        this.width = width;
        Add(
            new Bar { IsWay = true }
                .Sized(width, 11)
                .At(Anchor.Bottom, 0, 7)
                .In(out var bar)
        );
        Bar = bar;
        marks = [.. Enumerable.Range(0, most).Select(_ => new StageMark())];
        foreach (var mark in marks)
            Add(mark);
        Add(hero);
        this.High(56);
    }

    public Bar Bar { get; }

    /// <summary>Shows some stages in a row, and the hero on the one where he fell.</summary>
    /// <param name="behind">The number of stages behind the hero.</param>
    /// <param name="numberOf">Returns a stage's number as players count; 0 if it has none.</param>
    /// <param name="end">A widget behind the last stage, such as a chest.</param>
    public void Show(int stages, int behind, Func<int, int> numberOf, Widget? end = null)
    {
        length = stages + (end is null ? 0 : 1);
        for (var i = 0; i < marks.Length; i++)
        {
            marks[i].IsActiveItself = i < stages;
            marks[i].Show(numberOf(i), i.CompareTo(behind));
            Put(marks[i], i, height: 0);
        }
        if (end is not null)
            Put(end, stages, height: 0);
        Put(hero, behind, height: 24);
        Bar.Share = MiddleOf(behind);
    }

    void Put(Widget mark, int place, float height) => mark.At(Anchor.Bottom, width * (MiddleOf(place) - 0.5f), height);

    float MiddleOf(int place) => (place + 0.5f) / length;

    sealed class StageMark : Image
    {
        readonly Label number = new Label(style: Lettering.Plate).Fill(new Insets(0, 0, 0, 2));

        public StageMark() => Add(number);

        public void Show(int value, int ahead)
        {
            var mark =
                ahead < 0 ? "hud/stage"
                : ahead == 0 ? "hud/stage-here"
                : "hud/stage-ahead";
            Picture = Game.Pictures[mark];
            number.Text = value > 0 ? value.ToString(CultureInfo.InvariantCulture) : "";
        }
    }
}
