using Velmora.Online;
using Velmora.Packages;
using Velmora.Services;
using Velmora.World.Maps;
using static Velmora.Services.Sharer;

namespace Velmora.Workshop;

/// <summary>Postcards of stages that players have built.</summary>
public static class StagePostcard
{
    /// <summary>The place where a stage is built for its picture. It is far from all others.</summary>
    static readonly Vector2 studio = new(1000, 1000);

    /// <summary>The tiles that are seen around the stage.</summary>
    static readonly Vector2 walls = new(2);

    extension(Sharer sharer)
    {
        /// <summary>Shares a published stage, the player's own or somebody else's.</summary>
        public void ShareStage(WorkshopStageData stage)
        {
            if (stage.Map is not { } map)
                return;
            var needed = AssetBundleManager.GetRequiredBundlesWorkshop(stage.contentLevel);
            if (
                !AssetBundleManager.Instance.CheckIfMultipleBundlesAreCachedAndAskToDownload(
                    needed,
                    () => sharer.ShareStage(stage)
                )
            )
                return;
            if (stage.userID == AccountManager.Instance.UserId)
                sharer.ShareMyStage(map, stage.StageIDBase36, giveReward: false);
            else
                sharer.ShareStage(ShareType.CommunityStage, map, stage.StageIDBase36, reward: 0);
        }

        /// <param name="number">The stage's number, in base 36.</param>
        /// <param name="giveReward">Whether sharing brings a reward, because the stage has just been published.</param>
        public void ShareMyStage(MapFile map, string number, bool giveReward) =>
            sharer.ShareStage(ShareType.MyStage, map, number, giveReward ? RewardForStage : 0);

        void ShareStage(ShareType type, MapFile map, string number, int reward)
        {
            number = sharer.Printed(number);
            sharer.Share(type, MakeCard, number, reward);

            Postcard MakeCard()
            {
                var place = sharer.Game.Root.AddChild("Studio");
                place.LocalPosition = studio;
                place.Add(new EditedStage { map = map }).Load();
                return Postcard.OfPlace(
                    Postcard.MiddleOf(map.Width, map.Height) + studio,
                    Worlds.Of(map).Background,
                    number,
                    new Vector2(map.Width, map.Height) + walls,
                    place
                );
            }
        }
    }
}
