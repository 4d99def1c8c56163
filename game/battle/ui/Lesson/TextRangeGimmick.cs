namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A place where a text is shown for as long as the hero stands in it.</summary>
public sealed class TextRangeGimmick : GimmickObject
{
    [Field] LocalizeSheet localizeSheet;
    [Field] BoxCollider area;

    int localizeNumber;
    string tutorialText = "";

    /// <summary>Raised each frame in which somebody is there.</summary>
    public event Action<string>? TextDisplay;

    [Derived] public Func<Vector2> TargetObjectPosition { get; set; } = static () => default;

    public override GimmickType GimmickType => GimmickType.TextRangeGimmick;

    public void SetStatus(SetGimmickData setGimmickData)
    {
        localizeNumber = (int)setGimmickData.CommonOne;
        SetTutorialText();
    }

    /// <summary>Takes up the language that the player has chosen.</summary>
    public void SetTutorialText() => tutorialText = Localization.GetText(localizeSheet, localizeNumber);

    protected override void OnAfterFrame()
    {
        if (area.Bounds.Contains(TargetObjectPosition()))
            TextDisplay?.Invoke(tutorialText);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TextDisplay = null;
    }
}
