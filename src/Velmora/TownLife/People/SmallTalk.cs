using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A few dialogues that are told in turns.</summary>
sealed class SmallTalk(ScreenDialogue.NpcName speaker, string dialogueKey, int qtyDialogues)
{
    int indexDialogue;

    public void Next()
    {
        ScreenDialogue.Instance.StartDialogue(speaker, $"{dialogueKey}{indexDialogue + 1}-");
        indexDialogue = (indexDialogue + 1) % qtyDialogues;
    }
}
