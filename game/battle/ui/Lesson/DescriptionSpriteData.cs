namespace Tessaron.Battle.UI;

using Tessaron.Define.Tutorial;
using Tessaron.Engine;

/// <summary>A little scene that shows how something is done.</summary>
public sealed class DescriptionSpriteData : Component
{
    [Field] TutorialPhase tutorialPhase;

    /// <summary>When it is shown.</summary>
    public TutorialPhase TutorialPhase => tutorialPhase;
}
