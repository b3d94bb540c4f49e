namespace Velmora.Core;

/// <summary>
/// Counts how often the hero has died lately. A player whose hero keeps dying is offered accessories that give hearts.
/// </summary>
public static class Deaths
{
    const string InWorldKey = "QtyDiesWorld";
    const string InSequenceKey = "QtyDiesSequence";
    const string AccessoriesOfferedKey = "AlreadyShowAccessoryOffer";

    /// <summary>The number of deaths between two checkpoints after which the player is shown accessories.</summary>
    const int InSequenceToShowAccessories = 2;

    /// <summary>The accessories that give hearts, as the save names them. Their owners need no offer.</summary>
    static readonly string[] shields = ["3,1", "3,2", "3,3"];

    /// <summary>The beginnings of the keys that this class stores. They go on with a world or a stage.</summary>
    internal static readonly string[] Keys = [InWorldKey, InSequenceKey, AccessoriesOfferedKey];

    static LocationManager Places => LocationManager.Instance;

    static string KeyOfWorld => $"{InWorldKey}{Places.currentPlayingWorldId}";

    static string KeyOfSequence => $"{InSequenceKey}{Places.currentPlayingWorldId}-{Places.stageIdAfterCheckpoint}";

    static string KeyOfOffer => $"{AccessoriesOfferedKey}{Places.CurrentPlayingWorldName()}";

    extension(SaveManager)
    {
        /// <summary>The number of deaths in a world after which the player is shown accessories.</summary>
        public static int qtyDiesCurrentWorldToShowAccessoriesOffer => 3;
    }

    extension(SaveManager save)
    {
        /// <summary>How often the hero has died in the present world.</summary>
        public int QtyDiesCurrentWorld
        {
            get => save.Store.Int(KeyOfWorld);
            set
            {
                save.Store.Set(KeyOfWorld, value);
                save.Game.Outside.Log($"{KeyOfWorld}: {value}");
            }
        }

        /// <summary>How often the hero has died in the present stretch between two checkpoints.</summary>
        public int QtyDiesCurrentSequence
        {
            get => save.Store.Int(KeyOfSequence);
            set => save.Store.Set(KeyOfSequence, value);
        }

        public bool AlreadyShowAccessoryOfferCurrentWorld
        {
            get => save.Store.Flag(KeyOfOffer);
            set => save.Store.Set(KeyOfOffer, value);
        }

        /// <summary>
        /// Whether accessories can be offered here: once in each world, and never to a player who has one of them.
        /// </summary>
        public bool MayShowAccessoriesOffer =>
            !Places.playingHardStage
            && save.ProgressToTown >= 0
            && !save.AlreadyShowAccessoryOfferCurrentWorld
            && !shields.Any(save.Owns);

        /// <summary>
        /// Whether to offer accessories now. A player whose hero keeps dying in a world is shown once there what would
        /// help him.
        /// </summary>
        public bool IsTimeToShowAccessoriesOffer() =>
            save.MayShowAccessoriesOffer
            && (
                save.QtyDiesCurrentSequence == InSequenceToShowAccessories
                || save.QtyDiesCurrentWorld == SaveManager.qtyDiesCurrentWorldToShowAccessoriesOffer
            );
    }
}
