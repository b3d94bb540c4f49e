using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// The time until the dungeon begins with its first depth again. At the first depth there is nothing to wait for.
/// </summary>
sealed class DepthClock : Row
{
    public DepthClock(TextStyle words, TextStyle time)
        : base(gap: 4, along: Align.Center)
    {
        Add(new Label("FirstDepthIn", words));
        Add(new Label(style: time).Follow(SharedCounters.Instance.DungeonDifficultyReset));
    }

    public void Show(int depth) => IsActiveItself = depth > 0;
}
