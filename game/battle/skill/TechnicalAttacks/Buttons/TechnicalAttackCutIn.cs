namespace Tessaron.Battle.TechnicalAttack;

using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The battle holds its breath, it gets dark around the hero, and his face and the name of his move fly through the picture.</summary>
public sealed class TechnicalAttackCutIn : Component
{
    const float CutInTime = 0.7f;

    /// <summary>Of the band, in canvas units and degrees.</summary>
    const float LeastHeight = 200, HeightPerGauge = 52, Lean = 5;

    /// <summary>In the picture's measure. The band would cut off the mouth of somebody smaller, who is lifted instead.</summary>
    const float LowestEyes = -50;

    const string BannerState = "TechnicalAttack", EffectAnimation = "animation", RunAnimation = "Run";

    /// <summary>World units that a unit of a figure's picture measures.</summary>
    const float PictureUnit = 0.01f;

    [Field] Animator fadeInAnimator;

    /// <summary>The hero as he stands there, over the dark; and his face on the banner.</summary>
    [Field] CanvasFigure characterSkeleton, cutInCharacterSkeleton;

    /// <summary>Bursts out of the hero.</summary>
    [Field] CanvasFigure cutInEffect;

    [Field] Label technicalAttackNameText, playerNameText;

    /// <summary>Carries face and name. It is the wider, the more the move costs, and neighbours lean to different sides.</summary>
    [Field] CanvasRect band;

    [Field] Image blackImage, icon;

    /// <summary>What takes the colour of the side, or of the hero's attribute where there are no sides.</summary>
    [Field] List<Image> colored = [];

    /// <summary>Clear where nobody else makes great moves.</summary>
    [Field] Color sideColor;

    PlayerObject playerObject = null!;
    Routine? cutInRoutine;

    /// <summary>Where there are sides, it says whose hero that is.</summary>
    [Derived] public string PlayerName { set => playerNameText.Text = value; }

    public void Initialize(PlayerObject playerObject)
    {
        this.playerObject = playerObject;
        SetVisible(false);
        playerObject.AddSetSkeletonCallback(() =>
        {
            var data = playerObject.SkeletonAnimation.Data;
            characterSkeleton.Figure.Data = playerObject.SkeletonAnimation.MeshRenderer.Dyed ?? data;
            cutInCharacterSkeleton.Figure.Data = FigureKit.Find(Path.GetFileNameWithoutExtension(data.Name), cutInCharacterSkeleton.Object.LocalScale.Y, playerObject.Dye);
            float eyes = cutInCharacterSkeleton.Figure.Player.GetBone("Eyes")?.Position.Y ?? LowestEyes;
            cutInCharacterSkeleton.Rect.Offset = new(0, Math.Max(eyes - LowestEyes, 0) * cutInCharacterSkeleton.Object.LocalScale.Y);
        });
        characterSkeleton.Figure.Pace = cutInCharacterSkeleton.Figure.Pace = cutInEffect.Figure.Pace = AnimationPace.ByHand;
        fadeInAnimator.Pace = AnimationPace.ByHand;
        var color = sideColor.A > 0 ? sideColor : GetColor(playerObject.CharacterData.Attribute);
        foreach (var image in colored)
            image.Color = color.WithAlpha(image.Color.A);
    }

    /// <summary>One that is running gives way; the battle stands still until the last one has ended.</summary>
    public void Show(TechnicalAttackOperationData operation, Action ended)
    {
        BattleUtility.I.Time.SetTimeScale(Object, 0);
        SetVisible(true);
        cutInRoutine?.Stop();
        cutInRoutine = StartRoutine(Play(operation, ended));
    }

    IEnumerator<Wait> Play(TechnicalAttackOperationData operation, Action ended)
    {
        technicalAttackNameText.Text = operation.TechnicalAttackName;
        icon.Sprite = BattleUtility.I.GetAssetBundleSprite(operation.IconName);
        band.Size = band.Size with { Y = LeastHeight + HeightPerGauge * operation.UseGauge };
        band.Object.LocalRotation = operation.Id % 2 == 0 ? -Lean : Lean;
        ShowHero();
        cutInCharacterSkeleton.Figure.Player.Set(RunAnimation, isLoop: true);
        cutInEffect.Object.Position = playerObject.SeenCenter;
        cutInEffect.Figure.Player.Clear();
        cutInEffect.Figure.Player.Set(EffectAnimation, isLoop: false);
        fadeInAnimator.Play(BannerState);
        Advance(0);
        for (float timer = CutInTime; timer > 0;)
        {
            yield return Wait.NextFrame;
            var time = BattleUtility.I.Time;
            if (time.IsPause)
            {
                // It would cover the pause, and keep taps from it.
                Object.SiblingIndex = 0;
                while (time.IsPause)
                    yield return Wait.NextFrame;
                Object.SiblingIndex = int.MaxValue;
            }
            timer -= time.Ignore0UnscaledDeltaTime;
            Advance(time.Ignore0UnscaledDeltaTime);
        }
        SetVisible(false);
        BattleUtility.I.Time.ResetTimeScale(Object);
        ended();
    }

    /// <summary>Exactly where and as he is seen.</summary>
    void ShowHero()
    {
        var original = playerObject.SkeletonAnimation;
        characterSkeleton.Object.Position = original.Object.Place.Drawn.Origin;
        characterSkeleton.Object.LocalRotation = original.MeshRenderer.Stance.Turn;
        characterSkeleton.Object.Place.Scale = original.Object.Place.Scale * PictureUnit;
        if (original.FirstItem is { } playing)
            characterSkeleton.Figure.Player.Set(playing.Name, playing.IsLoop).Time = playing.MotionTime;
        characterSkeleton.Figure.Player.DropMix();
    }

    void Advance(float seconds)
    {
        fadeInAnimator.Advance(seconds);
        cutInCharacterSkeleton.Figure.Player.Advance(seconds);
        cutInEffect.Figure.Player.Advance(seconds);
    }

    void SetVisible(bool isVisible)
    {
        blackImage.Object.IsActiveSelf = fadeInAnimator.Object.IsActiveSelf = isVisible;
        characterSkeleton.Object.IsActiveSelf = cutInEffect.Object.IsActiveSelf = isVisible;
    }

    static Color GetColor(Attribute attribute) => Palette.Read(attribute switch
    {
        Attribute.Fire => "red-shade",
        Attribute.Water => "blue-shade",
        Attribute.Tree => "leaf-shade",
        Attribute.Light => "gold-shade",
        Attribute.Dark => "violet-shade",
        _ => "teal-shade",
    });
}
