namespace Velmora.Hero;

/// <summary>Arrow keys, WASD and the gamepad's cross. They steer the hero, and lead from button to button.</summary>
static class DirectionKeys
{
    /// <summary>The keys by direction; None has no keys.</summary>
    static readonly Key[][] keys =
    [
        [Key.Left, Key.A, Key.PadLeft],
        [Key.Right, Key.D, Key.PadRight],
        [Key.Up, Key.W, Key.PadUp],
        [Key.Down, Key.S, Key.PadDown],
        [],
    ];

    extension(InputState input)
    {
        public bool IsHeld(Direction way)
        {
            foreach (var key in keys[(int)way])
                if (input.IsHeld(key))
                    return true;
            return false;
        }

        public bool WasPressed(Direction way)
        {
            foreach (var key in keys[(int)way])
                if (input.WasPressed(key))
                    return true;
            return false;
        }

        /// <summary>Tells whether a key was pressed, or is repeated because it is held.</summary>
        public bool WasStruck(Direction way)
        {
            foreach (var key in keys[(int)way])
                if (input.WasStruck(key))
                    return true;
            return false;
        }

        /// <summary>The direction that was pressed in this step; null if none was.</summary>
        public Direction? PressedWay
        {
            get
            {
                foreach (var way in Direction.Sides)
                    if (input.WasPressed(way))
                        return way;
                return null;
            }
        }

        public Direction? HeldWay
        {
            get
            {
                foreach (var way in Direction.Sides)
                    if (input.IsHeld(way))
                        return way;
                return null;
            }
        }
    }
}
