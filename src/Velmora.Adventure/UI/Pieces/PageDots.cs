/*
 * Makes one image per page, counted once at construction, and sets all their pictures again at
 * each PageChanged.
 */
namespace Velmora.UI;

/// <summary>Dots that show which of several pages is open.</summary>
public sealed class PageDots : Row
{
    public PageDots(Pages pages)
        : base(gap: 4, along: Align.Center)
    {
        for (var i = 0; i < pages.Count; i++)
            Add(new Image());
        pages.PageChanged += Show;
        // Marks the page that is already open, before any change is reported.
        Show(pages.CurrentPage);
    }

    void Show(int page)
    {
        for (var i = 0; i < Children.Count; i++)
            ((Image)Children[i]).Picture = Game.Pictures[i == page ? "panels/page_dot-shown" : "panels/page_dot"];
    }
}
