/*
 * Runs a test screen for three figures, a weapon picture, a sound and the player's stamina.
 * OnStarted wires the buttons, adds motion buttons for the figure that is already there, starts
 * the loading and sets stamina up. The loaded figures appear later through callbacks, with
 * ShowCharacter adding the second set of motion buttons. OnFrame compares the player's stamina
 * with what was last shown and redraws only what differs.
 */
namespace Tessaron.Sample;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Tries figures, their motions, sounds and stamina.</summary>
public sealed class Sample2Manager : Component
{
    const string CharacterName = "BattlePlayer_000101", WeaponName = "BattleWeapon_000001", EnemyName = "BattleEnemy_0001";
    const string Wait = "Wait", Run = "Run";
    const float MixTime = 0.1f;

    /// <summary>
    /// In the order of the Speed enum, whose number SetSpeed uses as the index here.
    /// </summary>
    static readonly (string Text, float Scale)[] speeds = [("ノーマル", 1), ("遅い", 0.3f), ("速い", 1.5f)];

    public CommonButton sceneButton, speedButton, flipButton, seButton, useStaminaButton, addStaminaButton;

    /// <summary>Copied for each motion.</summary>
    public CommonButton animationButton;

    /// <summary>One for the motions of each figure.</summary>
    public SceneObject content, testContent;

    public Figure skeleton, testSkeleton, enemySkeleton;
    public Image weaponImage;
    public Label staminaText, timeText;
    public ProgressBar staminaBar;

    int speedNum;
    (int Current, int Most) stamina = (-1, -1);
    /// <summary>
    /// Starts below zero so that a first countdown of 0 or more counts as a change.
    /// </summary>
    long remaining = -1;

    public enum Speed { Normal, Slow, Fast }

    static UserCommonManager Player => Director.I.UserCommon;

    /// <summary>Its figure and its buttons are ready by then.</summary>
    protected override void OnStarted()
    {
        sceneButton.SetClick(SampleScene.Leave);
        foreach (string motion in skeleton.Data.MotionNames)
            AddMotion(content, motion, () => skeleton.Player.Set(motion, isLoop: true));
        // The remainder wraps round: 0, 1, 2 and then 0 again.
        speedButton.SetClick(() => SetSpeed((Speed)((speedNum + 1) % speeds.Length)));
        SetSpeed(Speed.Normal);
        flipButton.SetText("反転");
        // X switches between 1 and -1, which mirrors the figure; the other axes keep their scale.
        flipButton.SetClick(() => skeleton.Object.LocalScale = skeleton.Object.LocalScale with { X = skeleton.Object.LocalScale.X > 0 ? -1 : 1 });
        seButton.SetClick(() => Director.I.Sound.PlaySe(SeDefine.ButtonOK));
        Load();
        Player.Init();
        Player.InitStamina(null);
        useStaminaButton.SetClick(() => Player.AddStamina(-1));
        addStaminaButton.SetClick(() => Player.AddStamina(1));
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }

    protected override void OnFrame()
    {
        // Until stamina is set up, the labels stay untouched.
        if (!Player.IsStaminaInit)
            return;
        if (stamina != (Player.CurrentStamina, Player.MaxStamina))
            ShowStamina();
        // Uses the pair that ShowStamina has just refreshed, so the countdown is written only
        // while stamina is below its maximum.
        if (remaining != Player.StaminaRemainingTime && stamina.Current < stamina.Most)
        {
            remaining = Player.StaminaRemainingTime;
            // Minutes and seconds: 754 gives 12:34.
            timeText.Text = $"残り {remaining / 60}:{remaining % 60}";
        }
    }

    void ShowStamina()
    {
        stamina = (Player.CurrentStamina, Player.MaxStamina);
        staminaText.Text = $"{stamina.Current}/{stamina.Most}";
        // The cast avoids integer division: 3 of 5 gives 0.6 and not 0. Stamina above the maximum
        // fills the bar at 1, and a maximum of 0 gives an empty bar instead of a division by zero.
        staminaBar.Value = stamina.Most > 0 ? Math.Clamp(stamina.Current / (float)stamina.Most, 0, 1) : 0;
        timeText.Object.IsActiveSelf = stamina.Current < stamina.Most;
    }

    void SetSpeed(Speed speed)
    {
        speedNum = (int)speed;
        speedButton.SetText(speeds[speedNum].Text);
        skeleton.Player.Speed = speeds[speedNum].Scale;
    }

    void AddMotion(SceneObject parent, string motion, Action clicked)
    {
        var button = animationButton.Copy(parent);
        // Switched on explicitly, so the button that serves as the pattern can itself stay hidden.
        button.Object.IsActiveSelf = true;
        button.SetText(motion);
        button.SetClick(clicked);
    }

    void Load()
    {
        var resources = Director.I.Resource;
        resources.RegisterListCharacter(CharacterName, () => ShowCharacter(resources.GetCharacter(CharacterName)));
        resources.RegisterListWeapon(WeaponName, () => Log.Info($"{WeaponName} 読み込み完了"));
        resources.RegisterListEnemy(EnemyName, null);
        resources.RegisterListSe(Define.FileName(SeDefine.ButtonOK), null);
        // Registrations and this callback come before StartLoadAll, so that they are in place when
        // the loading begins.
        resources.SetCompletedAll(() =>
        {
            weaponImage.Sprite = resources.GetWeapon(WeaponName, new(0.5f));
            // Falls back to an empty figure, so the player below has data even if the enemy is
            // missing.
            enemySkeleton.Data = resources.GetEnemy(EnemyName) ?? FigureData.Empty;
            enemySkeleton.Player.Set(Run, isLoop: true);
        }, this);
        resources.StartLoadAll();
    }

    void ShowCharacter(FigureData? figure)
    {
        // Loading may end after this screen is gone or without a figure; then no buttons are added
        // and nothing is played.
        if (figure == null || !this.IsAlive())
            return;
        testSkeleton.Data = figure;
        // Each direction has its own entry, so Wait to Run and Run to Wait are both set.
        figure.SetMix(Wait, Run, MixTime);
        figure.SetMix(Run, Wait, MixTime);
        foreach (string motion in figure.MotionNames)
            AddMotion(testContent, motion, () =>
            {
                testSkeleton.Player.Clear();
                testSkeleton.Player.Set(motion, isLoop: true);
            });
        testSkeleton.Player.Set(Run, isLoop: true);
    }
}
