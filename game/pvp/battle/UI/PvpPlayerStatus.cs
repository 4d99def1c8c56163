/*
 * Shows one hero's side partly by polling and partly by calls. Initialize ties the hit point and
 * level references to the hero, and OnFrame reads them anew; what needs a motion or a new icon
 * comes through SkillUpdate, HeartVibration and AddLevelUpEffect, the last of which only raises a
 * count that an endless routine works off. Initialize should run once, since it adds callbacks to
 * the hero and starts that routine. The two sides know each other through rival, whose share is
 * needed for the lead mark.
 */
namespace Tessaron.Pvp.UI;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Skill;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Define.Pvp;
using Tessaron.Engine;

/// <summary>How one side of a match stands: its hearts, its level and its boons. Also holds what is drawn around its hero.</summary>
public sealed class PvpPlayerStatus : Component
{
    const int HitPointStandardDigit = 3, IconsInRow = 10;
    const string EffectAnimationName = "animation";

    /// <summary>Seconds that the heart trembles, and how far at first.</summary>
    const float VibrationTime = 0.5f, VibrationWidth = 10;

    /// <summary>Seconds from one burst to the next when several levels come at once.</summary>
    const float LevelUpEffectInterval = 1;

    const float SkillIconWidthSpan = 33;

    static readonly Vector2 stepOffset = new(-7, 26);

    /// <summary>Trembling decides nothing: it has dice of its own.</summary>
    readonly RandomGenerator random = new(0);

    [Field] PvpPlayerStatus rival;
    [Field] Label userNameText, shareText;
    [Field] Image faceImage, hitPointRateGauge;
    [Field] CanvasRect heartTransform;
    [Field] Number hitPointNumber, battleLevelNumber;
    [Field] WeaponWaitManager weaponWaitManager;
    [Field] PlayerGauge playerGauge;
    [Field] HeldClock heldClock;
    [Field] WorldFollower playerFollowing;

    /// <summary>On the fuller heart, which may hold the smaller number.</summary>
    [Field] SceneObject leadMark;

    /// <summary>Both sides may have the same hero: ring, edge and bar tell whose it is.</summary>
    [Field] Color ringColor, edgeColor;

    // Of each the first one is the pattern for all others.
    [Field] List<Image> skillImageList;
    [Field] List<CanvasFigure> levelUpEffectList;

    MemberType memberType;
    /// <summary>
    /// The boons of the last update. It has to be a copy of its own, because SkillUpdate takes
    /// entries out of it.
    /// </summary>
    List<SpecialSkillData> gettingSkillDataList = [];
    Reference<bool> isPlayBattle = new();
    Routine? vibration;
    float vibrationTimer;
    /// <summary>
    /// shownShare starts at -1, which differs from a share of 0, so the first frame writes the text
    /// even for a side with nothing left.
    /// </summary>
    int levelUpEffectCount, shownShare = -1;

    public WeaponWaitManager WeaponWaitManager => weaponWaitManager;
    public PlayerGauge PlayerGauge => playerGauge;

    /// <summary>
    /// The reference objects stay the same and Initialize only sets their source, so whoever holds
    /// one sees the hero's values from then on.
    /// </summary>
    public Reference<int> BattleLevel { get; } = new();
    public Reference<int> HitPoint { get; } = new();
    public Reference<int> MaxHitPoint { get; } = new();

    /// <summary>What is left of the hearts, in percent: this decides the match.</summary>
    int Share => MatchOutcome.ToPercent(HitPointRate);

    /// <summary>
    /// A maximum of 0 gives 0 instead of a division by zero, and hit points below 0 count as 0. The
    /// cast comes before the division, so 45 of 60 is 0.75 and not 0.
    /// </summary>
    float HitPointRate => MaxHitPoint > 0 ? (float)Math.Max(HitPoint, 0) / MaxHitPoint : 0;

    /// <param name="memberType">The side on which it is shown: that of the opponent is mirrored.</param>
    public void Initialize(string userName, MemberType memberType, PvpPlayerObject pvpPlayerObject, Reference<bool> isPlayBattle)
    {
        (this.memberType, this.isPlayBattle) = (memberType, isPlayBattle);
        userNameText.Text = userName;
        string icon = pvpPlayerObject.CharacterData.Data.IconName;
        BattleUtility.I.LoadCharacterIcon(icon, () => faceImage.Sprite = BattleUtility.I.GetAssetBundleSprite(icon)?.In(pvpPlayerObject.Dye));
        playerGauge.SetTargetObject(pvpPlayerObject.hitPointBone.Object);
        heldClock.Hero = pvpPlayerObject;
        BattleLevel.SetReference(() => pvpPlayerObject.BattleLevel);
        HitPoint.SetReference(() => pvpPlayerObject.NowHitPoint);
        MaxHitPoint.SetReference(() => pvpPlayerObject.MaxHitPoint);
        weaponWaitManager.PlayerWeaponInformationList = pvpPlayerObject.PlayerWeaponManager.PlayerWeaponInformationList;
        weaponWaitManager.ExceptionalWeaponInformationList = pvpPlayerObject.PlayerWeaponManager.ExceptionalWeaponInformationList;
        pvpPlayerObject.PlayerWeaponManager.Object.GetBelow<WeaponRingLine>()!.Color = ringColor;
        pvpPlayerObject.EdgeColor = edgeColor;
        playerFollowing.Target = pvpPlayerObject.Object;
        // The centre belongs to the skeleton, so the offset is read when one is set and not here.
        pvpPlayerObject.AddSetSkeletonCallback(() => playerFollowing.Offset = pvpPlayerObject.CenterOffset);
        Prepare(levelUpEffectList[0]);
        pvpPlayerObject.OnBattleLevelUpCallback += (last, now) => AddLevelUpEffect(now - last);
        StartRoutine(PlayLevelUpEffects());
    }

    /// <param name="gettingSkillDataList">All boons of the side, each as often as the hero has it. Icons of lost ones stay.</param>
    public void SkillUpdate(IReadOnlyList<SpecialSkillData> gettingSkillDataList)
    {
        // Each boon is struck off the old list, and one that isn't found there is new. From A, B
        // to A, A, B the first A and the B are struck off, and the second A gets an icon.
        foreach (var skill in gettingSkillDataList)
            if (!this.gettingSkillDataList.Remove(skill))
                ShowSkill(skill);
        this.gettingSkillDataList = [.. gettingSkillDataList];
    }

    /// <summary>The side was hurt.</summary>
    public void HeartVibration()
    {
        vibrationTimer = VibrationTime;
        // Two routines would count the same timer down together, and the trembling would end too
        // soon.
        vibration?.Stop();
        vibration = StartRoutine(Vibrate());
    }

    public void AddLevelUpEffect(int count) => levelUpEffectCount += count;

    protected override void OnFrame()
    {
        int hitPoint = Math.Max(HitPoint, 0);
        hitPointRateGauge.FillAmount = HitPointRate;
        hitPointNumber.SetNumber(hitPoint);
        // Up to three digits keep their full size; four are drawn at 0.75 and five at 0.6.
        hitPointNumber.Object.LocalScale = new(Math.Min((float)HitPointStandardDigit / CountDigits(hitPoint), 1));
        battleLevelNumber.SetNumber(BattleLevel);
        int share = Share;
        // Strictly more, so that on a tie neither side bears the mark.
        leadMark.IsActiveSelf = share > rival.Share;
        if (share != shownShare)
            shareText.Text = string.Create(CultureInfo.InvariantCulture, $"{shownShare = share}%");
    }

    /// <summary>
    /// 1250 goes through 125, 12, 1 and 0, which makes 4. Zero has one digit, so the scale above
    /// never divides by 0.
    /// </summary>
    static int CountDigits(int number)
    {
        int digits = 1;
        while ((number /= 10) > 0)
            digits++;
        return digits;
    }

    void ShowSkill(SpecialSkillData skill)
    {
        // Takes the first hidden icon, and copies the pattern only when all are in use.
        int place = skillImageList.FindIndex(static image => !image.Object.IsActiveSelf);
        if (place < 0)
        {
            place = skillImageList.Count;
            skillImageList.Add(skillImageList[0].Object.Copy(skillImageList[0].Object.Parent).Get<Image>()!);
        }
        var icon = skillImageList[place];
        bool isMirrored = memberType == MemberType.MatchPlayer;
        // Ten icons fill a row, and each further row is shifted by stepOffset. Place 23 is column
        // 3 of row 2: 3 * 33 = 99 across, plus (-14, 52), makes (85, 52). The mirrored side
        // negates both parts.
        int row = place / IconsInRow;
        var offset = new Vector2(place % IconsInRow * SkillIconWidthSpan, 0) + stepOffset * row;
        icon.Sprite = skill.IconSprite;
        // New icons go first among their siblings on the plain side and last on the mirrored one.
        // Places are counted in skillImageList, so this order doesn't disturb them.
        icon.Object.SiblingIndex = isMirrored ? int.MaxValue : 0;
        icon.Rect.Offset = isMirrored ? -offset : offset;
        icon.Object.IsActiveSelf = true;
    }

    static void Prepare(CanvasFigure effect)
    {
        effect.Object.IsActiveSelf = false;
        effect.Figure.Player.Completed += _ => effect.Object.IsActiveSelf = false;
    }

    IEnumerator<Wait> PlayLevelUpEffects()
    {
        // wait goes on falling below 0 while nothing is queued, so a burst after a quiet time
        // starts at once. Three levels gained together burst at about 0, 1 and 2 seconds.
        for (float wait = 0; ; wait -= BattleUtility.I.Time.DeltaTime)
        {
            if (levelUpEffectCount > 0 && wait <= 0)
            {
                PlayLevelUpEffect();
                levelUpEffectCount--;
                wait = LevelUpEffectInterval;
            }
            yield return Wait.NextFrame;
        }
    }

    void PlayLevelUpEffect()
    {
        // A hidden effect is free again, for Prepare has it hidden when its motion completes. A
        // copy is made only while all of them play, and needs a Prepare of its own.
        var effect = levelUpEffectList.Find(static effect => !effect.Object.IsActiveSelf);
        if (effect == null)
        {
            effect = levelUpEffectList[0].Object.Copy(levelUpEffectList[0].Object.Parent).Get<CanvasFigure>()!;
            Prepare(effect);
            levelUpEffectList.Add(effect);
        }
        effect.Object.IsActiveSelf = true;
        effect.Object.SiblingIndex = int.MaxValue;
        effect.Figure.Player.Clear();
        effect.Figure.Player.Set(EffectAnimationName, isLoop: false);
    }

    IEnumerator<Wait> Vibrate()
    {
        while (vibrationTimer > 0)
        {
            // While the match stands still neither the offset nor the timer changes, and the
            // trembling later goes on from there.
            if (isPlayBattle && !BattleUtility.I.Time.IsStop)
            {
                // The direction is new each frame, and the distance shrinks with the time left: 10
                // at first, 5 when 0.25 seconds remain.
                heartTransform.Offset = BattleUtility.GetVector(random.Range(0, 360f)) * (vibrationTimer / VibrationTime * VibrationWidth);
                vibrationTimer -= Time.Delta;
            }
            yield return Wait.NextFrame;
        }
        // A routine that was stopped doesn't get here; the one that took its place puts the heart
        // back.
        heartTransform.Offset = Vector2.Zero;
    }
}
