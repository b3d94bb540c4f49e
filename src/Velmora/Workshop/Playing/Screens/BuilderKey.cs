using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The builder of a stage. A press shows his card.</summary>
sealed class BuilderKey : Pressable
{
    readonly FaceOfPlayer face = new();
    readonly PlayerLabel name = new(Lettering.Note.FromStart());
    int userId;

    public BuilderKey()
    {
        Add(
            new Row(gap: 4) { face, name.Growing() }
                .Read()
                .Fill()
        );
        Clicked += ButtonUser;
        this.High(26);
        Name = "Builder";
    }

    public void Show(WorkshopStageData stage)
    {
        userId = stage.userID;
        face.ShowPlayer(userId);
        name.Show(userId, stage.username);
    }

    void ButtonUser()
    {
        if (!ScreenManager.Instance.Animating)
            PlayerCards.Instance.ShowProfile(userId);
    }
}
