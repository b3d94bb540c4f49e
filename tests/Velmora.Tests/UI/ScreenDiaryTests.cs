using Velmora.UI;

namespace Velmora.Tests.UI;

/// <summary>
/// Opens each screen and presses all that there is on it. What comes of it must stay as it is stored in the folder
/// Diaries.
/// </summary>
public sealed class ScreenDiaryTests
{
    public static TheoryData<string> Names => [.. ScreenManager.All.Select(static type => type.Name).Order()];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_screen_does_what_its_diary_says(string screen)
    {
        using var diary = new ScreenDiary(ScreenManager.Find(screen));
        diary.PressAll();
        StoredDiary.ShouldBe(screen, diary.ToString());
    }
}
