using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A few talks that take turns.</summary>
sealed class SmallTalk(ScreenDialogue.NpcName speaker, string dialogueKey, int qtyDialogues)
{
    int indexDialogue;

    public void Next()
    {
        ScreenDialogue.Instance.StartDialogue(speaker, $"{dialogueKey}{indexDialogue + 1}-");
        indexDialogue = (indexDialogue + 1) % qtyDialogues;
    }
}
