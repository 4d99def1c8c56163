namespace Tessaron.Option;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Lets the names of all who belong to the game go by, while the first hero runs along a bough. It lasts as long as its music.</summary>
public sealed class StaffRoll() : MusicPage(BgmDefine.StaffCredits, isLoop: false)
{
    // Seconds.
    const float BgmTime = 120, FadeTime = 1, FadeinTime = 7, LastPictureTime = 6;

    /// <summary>The share of the way that the names go in a fiftieth of a second.</summary>
    const float ScrollDelta = 0.00018f, ScrollStep = 0.02f;

    /// <summary>Shares of a picture's width a second.</summary>
    const float BackGroudRollDelta = 0.003f, LandRollDelta = 0.15f;

    /// <summary>Canvas units a second. When the music ends he hasn't come to the names yet.</summary>
    const float CharaMoveDelta = 3;

    /// <summary>For which the pictures are drawn; they are as high as any page.</summary>
    const float DefaultBackGroundWidth = 1386, DefaultBackGroundHeight = 848;

    [Field] ScrollRectListener scroll;
    [Field] CanvasRect charaTrs;
    [Field] CharaSkeletonGraphicView charaSkeleton;
    [Field] Image backGround, land;
    [Field] CanvasGroup inFadeCanvasGroup, outFadeCanvasGroup;

    /// <summary>The last name is the player's own.</summary>
    [Field] Label playerText;

    /// <summary>Whether the names stand still.</summary>
    bool isScrollWaiting = true;

    bool isEnd;
    float bgmElapsedTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        var heroes = DataStore.Character.LoadMaster();
        var runner = heroes.Find(hero => hero.Id == Define.CharacterStartId)!;
        charaSkeleton.SetSkeleton(runner.ModelName, runner.AdjustScale, runner.AdjustMix);
        NameCast(heroes);
        scroll.SetDragEvent(_ => isScrollWaiting = true, null, _ => isScrollWaiting = false, null);
        StartMusic();
        TakeBackKey();
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }

    protected override void OnStarted()
    {
        scroll.VerticalPosition = 1;
        StartRoutine(Begin());
    }

    protected override void OnFrame()
    {
        float seconds = Time.Delta;
        Roll(backGround, BackGroudRollDelta * seconds);
        Roll(land, LandRollDelta * seconds);
        charaTrs.Offset += new System.Numerics.Vector2(CharaMoveDelta * seconds, 0);
        if (!isEnd && !isScrollWaiting)
            scroll.VerticalPosition = Math.Max(0, scroll.VerticalPosition - ScrollDelta * seconds / ScrollStep);
        if (isEnd || IsClosed)
            return;
        bgmElapsedTime += seconds;
        if (bgmElapsedTime < BgmTime)
            return;
        isEnd = true;
        StartRoutine(End());
    }

    void NameCast(List<CharacterData> heroes)
    {
        var foes = DataStore.EnemyDetail.LoadMaster();
        var cast = new List<CastMember>();
        scroll.Object.CollectBelow(cast);
        foreach (var member in cast)
            if (member.Hero > 0)
                member.SetName(heroes.Find(hero => hero.Id == member.Hero)?.CharacterName ?? "");
            else if (member.Foe > 0)
                member.SetName(foes.Find(foe => foe.Id == member.Foe)?.EnemyName ?? "");
        playerText.Text = DataStore.User.GetUserName();
    }

    /// <summary>The window may have changed its shape, too.</summary>
    void Roll(Image picture, float way)
    {
        var page = Get<CanvasRect>()!.Size;
        picture.TextureRect = new((picture.TextureRect.X + way) % 1, 0, page.X / page.Y / (DefaultBackGroundWidth / DefaultBackGroundHeight), 1);
    }

    IEnumerator<Wait> Begin()
    {
        inFadeCanvasGroup.TakesTaps = true;
        for (float time = 0; time < FadeinTime; time += Time.UnscaledDelta)
        {
            inFadeCanvasGroup.Alpha = 1 - time / FadeinTime;
            yield return Wait.NextFrame;
        }
        inFadeCanvasGroup.Alpha = 0;
        inFadeCanvasGroup.TakesTaps = false;
        yield return Wait.RealSeconds(FadeTime);
        isScrollWaiting = false;
    }

    /// <summary>The last picture stays until the player leaves, unless something comes next.</summary>
    IEnumerator<Wait> End()
    {
        outFadeCanvasGroup.TakesTaps = true;
        scroll.VerticalPosition = 0;
        scroll.Enabled = false;
        for (float time = 0; time < FadeTime; time += Time.UnscaledDelta)
        {
            outFadeCanvasGroup.Alpha = time / FadeTime;
            yield return Wait.NextFrame;
        }
        outFadeCanvasGroup.Alpha = 1;
        outFadeCanvasGroup.TakesTaps = false;
        Director.I.Sound.FadeOutMainBgm(BgmDefine.StaffCredits, FadeTime);
        if (Next == null)
            yield break;
        yield return Wait.RealSeconds(LastPictureTime);
        if (!IsClosed)
            OnClose();
    }
}
