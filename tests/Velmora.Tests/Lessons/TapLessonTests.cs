using System.Numerics;
using Velmora.Engine;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Lessons;

public sealed class TapLessonTests : IDisposable
{
    readonly TestCampaign game = new();

    static bool IsTold => ScreenNotifications.Instance.IsTelling;

    public void Dispose() => game.Dispose();

    void Move(Vector2 way, int times)
    {
        var middle = new Vector2(game.Game.Outside.Screen.Width, game.Game.Outside.Screen.Height) / 2;
        for (var i = 0; i < times; i++, way = -way)
        {
            game.Game.Input.PostTouch(1, middle, TouchPhase.Began);
            game.Game.Step();
            game.Game.Input.PostTouch(1, middle + way, TouchPhase.Held);
            game.Game.Step();
            game.Game.Input.PostTouch(1, middle + way, TouchPhase.Ended);
            game.Wait(0.3);
        }
    }

    /// <summary>A wide window shows a cross beside the view, which many players use first.</summary>
    [Theory]
    [InlineData(0, 432, true)]
    [InlineData(2, 432, true)]
    [InlineData(3, 432, false)]
    [InlineData(0, 1280, true)]
    public void Whoever_only_pulls_hears_once_and_in_peace_that_a_tap_leads_too(int taps, int width, bool isTold)
    {
        game.Game.Outside.Screen.Resize(width, 800);
        game.GoOnTo("forest-04");
        Move(Vector2.Zero, taps);
        using (Rests.Instance.LessonHolds.Take())
        {
            Move(new(90, 0), times: 50);
            game.Wait(2);
            Assert.False(IsTold, "He is being taught something else.");
        }

        if (isTold)
            game.WaitUntil(static () => IsTold);
        game.WaitUntil(static () => !IsTold);
        Move(new(90, 0), times: 50);
        for (var seconds = 0; seconds < 8; seconds++)
        {
            Assert.False(IsTold, "He knows it already.");
            game.Wait(1);
        }
    }
}
