namespace Tessaron.Battle.Player;

using Tessaron.Engine;

// How it looks, and which motion shows what it does.
public partial class PlayerObject
{
    protected const string AnimationDead = "Dead";
    const string AnimationWait = "Wait", AnimationRun = "Run", AnimationJump = "Jump", AnimationFall = "Fall", AnimationLand = "Land", AnimationAlight = "Alight";

    /// <summary>How white it turns when it blinks.</summary>
    const float Paleness = 0.18f;

    /// <summary>Jumps in the air follow each other in this order.</summary>
    static readonly string[] animationJumpList = [AnimationJump, "Jump2", "Jump3"];

    public EnlargementSkeletonAnimation skeletonAnimation;

    /// <summary>
    /// Shows it pale in the moments in which a wounded hero blinks, or one would lose sight of it. A dark line lies between it and
    /// its light edge then: before a light sky a pale hero with a light edge alone was the faintest thing of all, and before a foe one with a dark edge.
    /// </summary>
    public FigureRenderer? paleFigure;

    public FixedBoneFollower mainBone, hitPointBone;
    public EnlargementBoundingBoxFollower boundingBoxFollower;
    public SortingGroup sortingGroup;

    int jumpAnimationIndex;
    bool isSetSkeleton;

    /// <summary>Its figure is there.</summary>
    public event Action? SetSkeletonCallback;

    public FixedBoneFollower MainBone => mainBone;
    public FixedBoneFollower HitPointBone => hitPointBone;
    public EnlargementSkeletonAnimation SkeletonAnimation => skeletonAnimation;
    public PolygonCollider PolygonCollider2D => boundingBoxFollower.CurrentPolygonCollider2D;

    /// <summary>Of the line that sets it off from whatever lies behind it.</summary>
    [Derived]
    public Color EdgeColor
    {
        get => skeletonAnimation.MeshRenderer.EdgeColor;
        set
        {
            skeletonAnimation.MeshRenderer.EdgeColor = value;
            paleFigure?.RimColor = value;
        }
    }

    /// <summary>Other colours for it, if somebody else there looks the same. To be told before its figure is loaded.</summary>
    [Derived] public Dye? Dye { get; set; }

    /// <summary>Loads its figure and voices and gives it the character's skills.</summary>
    public virtual void SetPlayerData(BattleCharacterData characterData)
    {
        CharacterData = characterData;
        var hub = BattleUtility.I;
        hub.LoadCharacter(characterData.Data.ModelName, SetSkeleton);
        hub.Sound.AddLoadingSe([characterData.CharacterVoiceReceiveDamage, characterData.CharacterVoiceDead]);
        SkillManager!.SetSkillDataList(characterData.MagicSkillDataList);
        TechnicalAttackManager.SetTechnicalAttack(characterData.TechnicalAttackDataList);
    }

    /// <summary>Called at once when the figure is there already.</summary>
    public void AddSetSkeletonCallback(Action callback)
    {
        if (isSetSkeleton)
            callback();
        else
            SetSkeletonCallback += callback;
    }

    /// <summary>Plays it whatever it does.</summary>
    public void ChangeAnimationByMandatory(string name, bool isLoop) => skeletonAnimation.Player.Set(GetAnimationName(name), isLoop);

    void SetSkeleton(FigureData? figure)
    {
        if (figure == null)
            return;
        figure.Scale = CharacterData.Data.AdjustScale;
        figure.DefaultMix = CharacterData.Data.AdjustMix;
        figure.SetMix(AnimationRun, AnimationWait, 0.1f);
        figure.SetMix(AnimationJump, AnimationWait, 0.2f);
        figure.SetMix(AnimationJump, AnimationRun, 0.1f);
        figure.SetMix(AnimationLand, AnimationRun, 0.2f);
        figure.SetMix(AnimationLand, AnimationWait, 0.2f);
        skeletonAnimation.Initialize(figure);
        if (Dye != null)
            PutOn(FigureKit.Find(Path.GetFileNameWithoutExtension(figure.Name), dye: Dye));
        if (paleFigure != null)
            (paleFigure.Values.EffectColor, paleFigure.Values.EffectAmount) = (Color.White, Paleness);
        mainBone.BoneUpdate();
        hitPointBone.BoneUpdate();
        boundingBoxFollower.EnabledInitialize();
        ConditionManager.SetSkeletonData(skeletonAnimation);
        ConditionManager.SetArea(PolygonCollider2D);
        ConditionManager.FrontLayer = sortingGroup.SortingLayer;
        isSetSkeleton = true;
        SetNormalShapeCollider(PolygonCollider2D, default);
        SetSkeletonCallback?.Invoke();
    }

    void PutOn(FigureData dyed)
    {
        skeletonAnimation.MeshRenderer.Dyed = dyed;
        paleFigure?.Dyed = dyed;
    }

    /// <summary>Only its own steps move it from now on.</summary>
    void MoveFigureByHand()
    {
        skeletonAnimation.SelfDeltaTime = new(() => LocalDeltaTime);
        skeletonAnimation.IsHandleUpdate = mainBone.IsHandleUpdate = boundingBoxFollower.IsHandleUpdate = true;
    }

    void AnimationControll(float x)
    {
        if (isHighSpeedDrop || isHolding)
            return;
        if (!IsGround)
            ChangeAnimation(AnimationJump, false);
        else if (x != 0)
            ChangeAnimation(AnimationRun, true);
        else if (skeletonAnimation.FirstItem is not { Name: AnimationLand } landing || landing.Time >= landing.Length)
            ChangeAnimation(AnimationWait, true);
    }

    /// <summary>Goes on with what it plays if that means the same.</summary>
    void ChangeAnimation(string name, bool isLoop)
    {
        if (GetDefaultAnimationName(skeletonAnimation.FirstItem?.Name) != GetDefaultAnimationName(name))
            ChangeAnimationByMandatory(name, isLoop);
    }

    void ChangeAnimationFromBegin(string name, bool isLoop)
    {
        skeletonAnimation.Play(GetAnimationName(name), isLoop);
        skeletonAnimation.Player.Advance(0);
    }

    static string? GetDefaultAnimationName(string? name) => animationJumpList.Contains(name) ? AnimationJump : name;

    string GetAnimationName(string name)
    {
        if (name != AnimationJump)
            return name;
        if (jumpAnimationIndex >= animationJumpList.Length)
            jumpAnimationIndex = 0;
        string next = animationJumpList[jumpAnimationIndex++];
        return skeletonAnimation.FindAnimation(next) ? next : AnimationJump;
    }
}
