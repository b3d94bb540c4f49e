using Velmora.Online;

namespace Velmora.Start;

/// <summary>Creates a running game with its managers, its hero and its camera.</summary>
public static class GameScene
{
    public static Game Create(Outside outside)
    {
        var game = new Game(outside);
        foreach (var floor in Kinds.Floors)
            game.Templates.AddMarked(floor);
        game.Managers.AddAll(Kinds.Floors);

        var gameManager = GameManager.Instance;
        gameManager.arrowAngle = game.Root.AddChild("Direction Arrow").Add<DirectionArrow>();
        gameManager.playerTargetPos = game.Root.AddChild("Target Marker").Add<TargetMarker>();
        gameManager.waitingSign = game.Root.AddChild("Waiting Sign").Add<WaitingSign>();
        gameManager.player = game.Root.AddChild("Hero").Add<Player>();
        gameManager.player.Object.Add<Unveiling>();
        CameraController.Instance.targetTransform = gameManager.player.Object;
        AccountManager.Instance.SaveReplaced += () => LoadingManager.BeginAgain(game);
        return game;
    }
}
