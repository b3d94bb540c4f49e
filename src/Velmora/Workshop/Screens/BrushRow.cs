namespace Velmora.Workshop;

/// <summary>What the ground can be painted with.</summary>
public sealed class BrushRow : Row
{
    public BrushRow(WorkshopTheme theme)
        : base(gap: 6, padding: 6)
    {
        Add(new Image("panels/panel").Fill(new Insets(0, 0, 0, -1)).Floating());
        foreach (
            var brush in (WorkshopObject.Type[])
                [WorkshopObject.Type.FloorDecorative, WorkshopObject.Type.FloorInteractable]
        )
            Add(new ButtonWorkshopObjectTerrain(brush, theme).Growing());
    }

    internal static string IconOf(
        WorkshopTheme theme,
        WorkshopObject.Type brush = WorkshopObject.Type.FloorInteractable
    ) =>
        $"workshop_icons/brush-{theme.Name.ToLowerInvariant()}-"
        + (brush == WorkshopObject.Type.FloorDecorative ? "detail" : "barrier");
}

/// <summary>A brush: it stays in the hand until something else is taken up.</summary>
public sealed class ButtonWorkshopObjectTerrain : Slot
{
    readonly Workbench bench = WorkshopManager.Instance.Bench;
    readonly WorkshopObject.Type brush;

    public ButtonWorkshopObjectTerrain(WorkshopObject.Type brush, WorkshopTheme theme)
        : base(BrushRow.IconOf(theme, brush))
    {
        this.brush = brush;
        this.High(46);
        bench.BrushChanged += Show;
        Show();
    }

    protected override void OnDestroyed() => bench.BrushChanged -= Show;

    protected override void OnClicked()
    {
        base.OnClicked();
        bench.Brush = IsChosen ? null : brush;
    }

    void Show() => IsChosen = bench.Brush == brush;
}
