namespace Velmora;

static class Program
{
    static int Main()
    {
        using var game = new Game(new Outside());
        return GameWindow.Run(
            game,
            "Velmora",
            frame =>
            {
                frame.Background = Color.Parse("#86c04f");
                frame.LookAt(Vector2.Zero, 10);
                var place = Matrix3x2.CreateScale(1 / 32f) * Matrix3x2.CreateRotation((float)game.Time.Game.Now);
                frame.World.AddRectangle(new Vector2(64, 64), place, 0, new Look(Color.Parse("#e74856")));
            }
        );
    }
}
