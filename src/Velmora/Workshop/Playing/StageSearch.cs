using Velmora.Online;
using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>Finds a single stage for the player, and lets him play it at once.</summary>
static class StageSearch
{
    /// <summary>Plays the stage with this number.</summary>
    public static void ByNumber(int number) =>
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetStageById { stageId = number },
            found =>
            {
                if (StageList.Readable(found, StageType.Search) is not [var stage, ..])
                    ScreenPopup.Instance.ShowPopupOk("Message", "StageNotFound");
                else if (!StagePlay.IsAvailable(stage))
                    ScreenPopup.Instance.ShowPopupOk("Message", "ContentUnavailable");
                else
                    StagePlay.Instance.Play(stage, list: null);
            },
            showPopup: true
        );

    /// <summary>Plays a random stage. More of them are loaded when none is left.</summary>
    public static void AtRandom()
    {
        var list = StageLists.Instance.randomStages;
        if (list.Stages.Count > 0)
            PlayRandomStage();
        else
            list.Fetch(then: PlayRandomStage);

        void PlayRandomStage()
        {
            if (list.Stages.FirstOrDefault(StagePlay.IsOpen) is { } stage)
                StagePlay.Instance.Play(stage, list);
            else
                ScreenPopup.Instance.ShowPopupOk("Message", "NoResultsFilteredStages");
        }
    }
}
