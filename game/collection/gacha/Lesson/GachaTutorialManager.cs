namespace Tessaron.Gacha;

using Tessaron.Data;
using Tessaron.Util;

/// <summary>Teaches newcomers to shake a bough, with the tickets that the tree has given them.</summary>
public sealed class GachaTutorialManager : SingletonComponent<GachaTutorialManager>
{
    /// <summary>Whether the player is about to shake with the tickets, or has just done it.</summary>
    public bool IsDidStep4 { get; private set; }

    /// <summary>Whether the lesson is still ahead.</summary>
    public bool CheckGachaTutorial() => DataStore.Tutorial.GetTutorialData() is { GachaPresentDialog: true, GachaTutorial: false };

    // To come: the steps.
    public void Focus(CommonScrollButton ticketButton) { }

    public void SetArrow2Active(bool isActive) { }

    public void SaveDraw() { }

    /// <summary>The finds were seen.</summary>
    public void Step6() { }
}
