namespace Velmora.Hero;

/// <summary>Stops the hero at the end of his step, for whatever needs the player's eyes or hands.</summary>
public static class Standstill
{
    extension(InputManager input)
    {
        /// <summary>Stops the hero at the end of his step, for a block of code.</summary>
        public BlockHold StopPlayerMovement()
        {
            input.LetGo();
            return input.DetectionHolds.Take();
        }

        /// <summary>Stops the hero at the end of his step, as long as the holder exists.</summary>
        public Hold StopPlayerMovement(Component holder)
        {
            input.LetGo();
            return input.DetectionHolds.Take(holder);
        }

        /// <summary>
        /// Stops the hero at the end of his step, as long as a condition holds. Call it again and again with the same
        /// hold.
        /// </summary>
        public void StopPlayerMovement(ref Hold? mine, bool isHeld)
        {
            if (isHeld && mine is null)
                input.LetGo();
            input.DetectionHolds.Keep(ref mine, isHeld);
        }

        /// <summary>Ends the current direction, whatever has steered the hero.</summary>
        void LetGo()
        {
            GameManager.Instance.arrowAngle.Hide();
            input.direction = Direction.None;
            input.releasedTouch = true;
        }
    }
}
