using Microsoft.Xna.Framework;

namespace Velmora.Engine.Drawing.Card;

/// <summary>The graphics library's own main loop, which calls the game's.</summary>
sealed class Host : Microsoft.Xna.Framework.Game
{
    public Host(string title)
    {
        Window.Title = title;
        Window.AllowUserResizing = true;
        IsMouseVisible = true;
        Graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = Microsoft.Xna.Framework.Graphics.GraphicsProfile.HiDef,
            HardwareModeSwitch = false,
        };
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
    }

    public GraphicsDeviceManager Graphics { get; }
    public Action? Loaded { get; set; }
    public Action? Updated { get; set; }
    public Action? Drawn { get; set; }
    public Action? Shown { get; set; }

    protected override void LoadContent() => Loaded?.Invoke();

    protected override void Update(GameTime gameTime) => Updated?.Invoke();

    protected override void Draw(GameTime gameTime) => Drawn?.Invoke();

    protected override void EndDraw()
    {
        base.EndDraw();
        Shown?.Invoke();
    }
}
