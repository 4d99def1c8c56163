namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A world in the list of all: its boss at home, grey while it is closed. The last one only says that there is more to come.</summary>
public sealed class MainStageRow : Component
{
    const string AnimationNameStay = "Stay", AnimationNameExit = "Exit", AnimationNameOn = "On", AnimationNameOff = "Off";

    static readonly Color half = new(0.5f, 0.5f, 0.5f, 1);

    [Field] EnemySkeletonGraphicView skeleton;
    [Field] CanvasRect trs;
    [Field] Animator animator;
    [Field] SceneObject comingSoon;

    /// <summary>Hangs before a closed world.</summary>
    [Field] SceneObject padlock;

    /// <summary>Brings it to the middle.</summary>
    [Field] Button button;

    public Button Button => button;
    public CanvasRect Trs => trs;
    public int StageId { get; private set; }

    public void ChangeInfo(StageNameData stage, FigureData? boss, Sprite? back, Sprite? front, bool isOpen, bool isComingSoon)
    {
        StageId = stage.Id;
        comingSoon.IsActiveSelf = isComingSoon;
        skeleton.Object.IsActiveSelf = !isComingSoon;
        padlock.IsActiveSelf = !isComingSoon && !isOpen;
        if (isComingSoon)
            return;
        skeleton.SetSkeleton(boss, stage.ImageRate, stage.ImageX, stage.ImageY, stage.ImageMaskRate, stage.ImageMaskX, stage.ImageMaskY);
        skeleton.SetBackGround(back, front);
        if (isOpen)
            skeleton.ResetSkeletonMaterial();
        else
            skeleton.SetSkeletonMaterial(WidgetMaterial.Gray);
        skeleton.SetBackMaterial(isOpen ? null : WidgetMaterial.Gray);
    }

    public void SetSizeAnimation(bool isOn) => animator.Play(isOn ? AnimationNameOn : AnimationNameOff);

    public void SetSizeNoAnimation(bool isOn) => animator.Play(isOn ? AnimationNameStay : AnimationNameExit);

    public void SetBaseColor(bool isOn) => skeleton.SetAllColor(isOn ? Color.White : half);
}
