using Velmora.Play;

namespace Velmora.Hero;

/// <summary>
/// Lets the hero be steered by a recording, or along a way on which a tap leads him, and records the player's commands.
/// </summary>
public static class SelfSteering
{
    extension(InputManager input)
    {
        /// <summary>
        /// Whether a recording is being made. Only the recorded commands may change the hero's steps then.
        /// </summary>
        public bool IsRecorded => input.Auto.IsRecording;

        /// <summary>Whether a series of orders leads the hero, such as a tap's way.</summary>
        public bool IsLed => input.Auto.IsLeading;

        /// <summary>
        /// Whether a tap leads the hero, so that his steps may differ from those by a key. In a recording they may not,
        /// because it doesn't tell the two apart.
        /// </summary>
        internal bool IsLedByTap => input.IsLed && !input.IsRecorded;

        /// <summary>Records all of the player's commands from now on. The place must be built afterwards.</summary>
        public void Record(Recording recording)
        {
            input.BeginWith(recording);
            input.Auto.Record(recording);
        }

        /// <summary>
        /// Lets a recording steer the hero from now on, in place of the player. The place must be built afterwards.
        /// </summary>
        public void Play(Recording recording)
        {
            input.BeginWith(recording);
            input.Auto.Play(recording);
        }

        /// <summary>Ends the recording or its playback. The player steers the hero again.</summary>
        public void EndRecording() => input.Auto.EndRecording();

        /// <summary>Lets a series of orders steer the hero, until the player does.</summary>
        public void Lead(IEnumerator<Order> way) => input.Auto.Lead(way);

        /// <summary>Begins with the recording's seed, so that recording and playing meet the same chance.</summary>
        void BeginWith(Recording recording)
        {
            input.Game.Random.BeginAnew(recording.Seed);
            input.BeginAnew();
        }
    }
}
