namespace Tessaron.Battle.UI;

using Tessaron.Define;
using Tessaron.Define.Tutorial;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Explains each step of the lesson on a sign that the Ladder lets down, asks for it in one line at the top, and cheers when it is
/// done.
/// </summary>
public sealed class TutorialMessageManager : Component
{
    /// <summary>Seconds of the battle for which a step is cheered.</summary>
    const float ClearTime = 2;

    /// <summary>Seconds for which a sign stays whatever key moves the hero: whoever was jumping when it came hasn't read it.</summary>
    const float LeastReadingTime = 0.7f;

    const string NoGuide = "None";

    /// <summary>The steps whose texts go by numbers.</summary>
    static readonly Dictionary<TutorialPhase, int> numbers = new()
    {
        [TutorialPhase.Move] = 1,
        [TutorialPhase.Jump] = 2,
        [TutorialPhase.ConsecutiveJump] = 3,
        [TutorialPhase.JumpGaugeDescription] = 4,
        [TutorialPhase.GroundHighSpeedDrop] = 5,
        [TutorialPhase.SkyHighSpeedDrop] = 6,
        [TutorialPhase.EnemyAllEliminate3] = 7,
        [TutorialPhase.GettineWeapon] = 8,
        [TutorialPhase.EnemyAllEliminate5] = 9,
        [TutorialPhase.EnemyAllEliminate6] = 10,
        [TutorialPhase.EnemyAllEliminate7] = 11,
        [TutorialPhase.EnemyAllEliminate8] = 12,
        [TutorialPhase.SpecialSkill] = 13,
        [TutorialPhase.EnemyAllEliminate9] = 14,
        [TutorialPhase.EnemyAllEliminate10] = 15,
        [TutorialPhase.End] = 16,
    };

    /// <summary>The steps that are done with stick or keys. Their signs go at these keys, too, which then do what was asked for.</summary>
    static readonly Dictionary<TutorialPhase, GameKey[]> askedKeys = new()
    {
        [TutorialPhase.Move] = [GameKey.Left, GameKey.Right],
        [TutorialPhase.Jump] = [GameKey.Up],
        [TutorialPhase.ConsecutiveJump] = [GameKey.Up],
        [TutorialPhase.GroundHighSpeedDrop] = [GameKey.Down],
        [TutorialPhase.SkyHighSpeedDrop] = [GameKey.Down],
    };

    [Field] Label simpleText, titleText, descriptionText;

    /// <summary>What the Ladder has to say about it.</summary>
    [Field] Label remarkText;

    [Field] BattleButton openMessageButton, closeMessageButton;
    [Field] SceneObject descriptionMessageObject, simpleMessageObject;

    /// <summary>A hand that goes before; it has a motion for each step that is done with the stick.</summary>
    [Field] Animator guide;
    [Field] Animator descriptionAnimator;

    /// <summary>Begins each time it is shown.</summary>
    [Field] SceneObject clearAnimation;
    [Field] Label praiseText;

    /// <summary>Where the pictures are put up, and the patterns for them.</summary>
    [Field] SceneObject descriptionMessageImage;
    [Field] List<DescriptionSpriteData> descriptionSpriteDataList = [];

    TutorialPhase shownPhase;
    int deviceChanges = Input.DeviceChanges;
    BattlePanel? panel;
    DescriptionSpriteData? picture;
    Routine? cheering;
    InputPlayerController steering;
    double opened;

    /// <summary>The player has read it.</summary>
    public event Action? OnCloseDescriptionMessageCallback;

    /// <summary>Whether the sign hangs there.</summary>
    public bool IsOpen => descriptionMessageObject.IsActiveSelf;

    static BattleUtility Hub => BattleUtility.I;

    /// <param name="steering">Moves the hero.</param>
    public void Initialize(InputPlayerController steering)
    {
        this.steering = steering;
        panel = new(descriptionAnimator, descriptionAnimator);
        openMessageButton.SetClick(OpenTutorialDescriptionMessage);
        closeMessageButton.SetClick(CloseTutorialDescriptionMessage);
    }

    public void SetTutorialMessage(TutorialPhase tutorialPhase)
    {
        shownPhase = tutorialPhase;
        SetText(tutorialPhase);
        ShowPicture(tutorialPhase);
        guide.Play(NoGuide);
        simpleMessageObject.IsActiveSelf = clearAnimation.IsActiveSelf = false;
    }

    /// <summary>The battle stands still meanwhile.</summary>
    public void OpenTutorialDescriptionMessage()
    {
        if (IsOpen)
            return;
        opened = Time.UnscaledNow;
        openMessageButton.EnforceEnd();
        Hub.Sound.PlaySe(SeDefine.OpenDialog);
        panel!.Open(BattlePanel.FadeIn);
        Director.I.BackKey.AddKeyCallback(Object, CloseTutorialDescriptionMessage, isEnabled: true);
    }

    public void CloseTutorialDescriptionMessage() => Close(null);

    void Close(GameKey? answer)
    {
        Director.I.BackKey.RemoveKeyCallback(Object);
        panel!.Close(BattlePanel.FadeOut, () =>
        {
            if (answer is { } key)
                steering.Press(key);
            ActiveSimpleMessage();
            OnCloseDescriptionMessageCallback?.Invoke();
        });
    }

    public void ActiveSimpleMessage()
    {
        simpleMessageObject.IsActiveSelf = true;
        if (askedKeys.ContainsKey(shownPhase))
            guide.Play(shownPhase.ToString());
    }

    /// <param name="callback">Called after the cheers, unless another floor comes first.</param>
    public void ClearNowPhase(Action? callback)
    {
        Hub.Sound.PlaySe(SeDefine.TutorialClear);
        simpleMessageObject.IsActiveSelf = clearAnimation.IsActiveSelf = false;
        clearAnimation.IsActiveSelf = true;
        guide.Play(NoGuide);
        StopCheering();
        cheering = StartRoutine(Cheer());

        IEnumerator<Wait> Cheer()
        {
            yield return Wait.Seconds(ClearTime);
            callback?.Invoke();
        }
    }

    public void StopCheering() => cheering?.Stop();

    public void GotoGateMessage()
    {
        shownPhase = TutorialPhase.GotoGate;
        SetText(shownPhase);
        ShowPicture(shownPhase);
        clearAnimation.IsActiveSelf = false;
        ActiveSimpleMessage();
    }

    public void SetText(TutorialPhase tutorialPhase)
    {
        simpleText.Text = Find("Simple");
        titleText.Text = Find("Title");
        string[] lines = Find("Description").Split('\n', 2);
        (descriptionText.Text, remarkText.Text) = (lines[0], lines.ElementAtOrDefault(1) ?? "");
        praiseText.Text = FindOwn("Praise");
        bool isOnlyRead = tutorialPhase is TutorialPhase.FirstMessage or TutorialPhase.JumpGaugeDescription;
        closeMessageButton.SetText(Localization.GetText(LocalizeSheet.Tutorial, isOnlyRead ? "Tutorial_GotIt" : "Tutorial_TryIt"));

        string Find(string part) => tutorialPhase switch
        {
            TutorialPhase.FirstMessage => Localization.GetText(LocalizeSheet.Tutorial, "Tutorial_FirstMessage_" + part),
            TutorialPhase.GotoGate => Localization.GetText(LocalizeSheet.Tutorial, "Tutorial_GotoGateMessage_" + part),
            _ => FindOwn(part),
        };

        // Some phases have nothing to say.
        string FindOwn(string part) =>
            numbers.TryGetValue(tutorialPhase, out int number) ? Localization.GetText(LocalizeSheet.Tutorial, "Tutorial_" + part, number) : "";
    }

    public static int GetTutorialNumber(TutorialPhase tutorialPhase) => numbers.GetValueOrDefault(tutorialPhase);

    /// <summary>Who goes over to keys, mouse or touch reads on about that.</summary>
    protected override void OnFrame()
    {
        if (IsOpen && Time.UnscaledNow - opened > LeastReadingTime)
            ReadAnswer();
        if (deviceChanges == Input.DeviceChanges)
            return;
        deviceChanges = Input.DeviceChanges;
        SetText(shownPhase);
    }

    protected override void OnDestroyed()
    {
        panel?.Clear();
        OnCloseDescriptionMessageCallback = null;
    }

    /// <summary>The space bar jumps, and so answers the signs about jumping: whoever has learnt that tries it on all others.</summary>
    void ReadAnswer()
    {
        var asked = Array.FindAll(askedKeys.GetValueOrDefault(shownPhase, []), Input.IsPressed);
        if ((asked.Length > 0 || Input.IsPressed(Key.Space)) && KeyFocus.FindMain() == closeMessageButton.Object)
            Close(asked.Length > 0 ? asked[0] : null);
    }

    /// <summary>Each is built when it is needed, and the one before goes.</summary>
    void ShowPicture(TutorialPhase tutorialPhase)
    {
        if (picture.IsAlive())
            picture.Object.Destroy();
        picture = descriptionSpriteDataList.Find(pattern => pattern.TutorialPhase == tutorialPhase)?.Copy(descriptionMessageImage);
    }
}
