/*
 * Shows one player's profile between a fade in and a fade out. Initialize has to run before the
 * first Active, as it sets the back button and what follows an answer. Active then fills the page
 * and keeps the callback for the moment when the picture is dark again. An approval or a sent
 * request changes the buttons in place through ChangeSwitchAnimation, while rejection, deletion
 * and the back key end in Inactive. Fades and button animations hold the input through the same
 * pause.
 */
namespace Tessaron.Friend;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>All about another player: card, basket, and what can be done about a friendship just now.</summary>
public sealed class FriendDetail : FriendRequestSlot
{
    const string SwitchFadeInAnimation = "SwitchFadeIn", SwitchFadeOutAnimation = "SwitchFadeOut";

    /// <summary>Holds the buttons about friendship.</summary>
    [Field] SceneObject buttonRoot;
    [Field] CommonButton applicationButton, deleteButton;
    [Field] BackButton backButton;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<FriendWeaponIcon> weaponSlotList;

    [Field] SceneObject emptyBasketMessage;

    /// <summary>The hero from head to foot.</summary>
    [Field] CharaSkeletonGraphicView characterFigure;

    /// <summary>Whether this visit has sent a request.</summary>
    bool isClickFriendRequest;

    Action? inactiveCallback;
    InputPause pause;

    public void Initialize()
    {
        backButton.SetClick(Inactive);
        // The inherited button handlers pass these on to FriendManager. An approved player stays
        // on view with other buttons, whereas a rejected one is done with and the page closes.
        onClickApprovalButton = ChangeSwitchAnimation;
        onClickRejectionButton = Inactive;
    }

    /// <summary>The picture is dark before.</summary>
    /// <param name="inactiveCallback">Called when it is dark again.</param>
    public void Active(FriendData friendData, Action? inactiveCallback)
    {
        Object.IsActiveSelf = true;
        // Has to be reset before SetFriendData, which reads it through SetSwitchActivity. Left at
        // true, it would hide the request button from the next stranger.
        isClickFriendRequest = false;
        Director.I.BackKey.AddKeyCallback(Object, Inactive, true);
        this.inactiveCallback = inactiveCallback;
        SetFriendData(friendData, null, null);
        // Nothing here asks for the basket, so it should have been loaded before. Until then
        // WeaponDataList is empty and the message below appears.
        weaponSlotList.Show(friendData.WeaponDataList, (icon, weapon) => icon.SetWeaponData(weapon));
        emptyBasketMessage.IsActiveSelf = friendData.WeaponDataList.Count == 0;
        HoldInput();
        Director.I.Fade.FadeIn(() => pause.End(), FadeManager.FadeTime);
    }

    public void Inactive()
    {
        HoldInput();
        Director.I.Fade.FadeOut(() =>
        {
            Director.I.BackKey.RemoveKeyCallback(Object);
            pause.End();
            inactiveCallback?.Invoke();
            Object.IsActiveSelf = false;
        }, FadeManager.FadeTime, isMark: true);
    }

    public override void SetFriendData(FriendData friendData, ScrollView? scrollRect, Action? detailButtonOnClick)
    {
        // Passes null whatever the caller gives: the profile neither scrolls with a list nor opens
        // a profile of its own.
        base.SetFriendData(friendData, null, null);
        characterFigure.Object.IsActiveSelf = friendData.BaseCharacterData != null;
        if (friendData.BaseCharacterData is { } hero)
            characterFigure.SetSkeleton(hero.ModelName, hero.AdjustScale, hero.AdjustMix);
        applicationButton.SetClick(OnClickApplicationButton);
        deleteButton.SetClick(OnClickDeleteButton);
        SetSwitchActivity();
    }

    public void OnClickApplicationButton() => FriendManager.I.SendFriendRequest(FriendData, () =>
    {
        isClickFriendRequest = true;
        ChangeSwitchAnimation();
    });

    public void OnClickDeleteButton() => FriendManager.I.DeleteFriend(FriendData, Inactive);

    /// <summary>Friends can be removed, askers answered, and everybody else asked once.</summary>
    public void SetSwitchActivity()
    {
        // Jumps to the end of SwitchFadeIn, so that the last frame of an earlier SwitchFadeOut
        // doesn't stay on the buttons.
        animator?.Play(SwitchFadeInAnimation, 1);
        // IsFriend goes before IsRequest, so just one of the three cases holds: a friend who is
        // still marked as an asker gets the delete button alone.
        bool isAsking = !FriendData.IsFriend && FriendData.IsRequest, isStranger = !FriendData.IsFriend && !FriendData.IsRequest;
        deleteButton.Object.IsActiveSelf = FriendData.IsFriend;
        approvalButton.Object.IsActiveSelf = rejectionButton.Object.IsActiveSelf = isAsking;
        // A sent request changes neither flag by itself, so the player can still be a stranger
        // afterwards. That is why the whole root is hidden by isClickFriendRequest. If the
        // reloaded profile says friend, the root stays and shows the delete button.
        applicationButton.Object.IsActiveSelf = isStranger;
        // Nobody befriends themselves.
        buttonRoot.IsActiveSelf = !isStranger || !isClickFriendRequest && FriendData.UserId != DataStore.User.GetId();
    }

    /// <summary>The buttons change in place.</summary>
    public void ChangeSwitchAnimation() => StartAnimation(SwitchFadeOutAnimation, () =>
    {
        SetSwitchActivity();
        // After a request that is still open the root is hidden, and there is nothing to fade in.
        if (buttonRoot.IsActiveSelf)
            StartAnimation(SwitchFadeInAnimation, null);
    });

    public void StartAnimation(string animationName, Action? end)
    {
        if (animator != null)
            StartRoutine(PlaySwitch(animator, animationName, end));
    }

    /// <summary>
    /// Input must not stay held when the page is switched off in the middle of a fade or an
    /// animation.
    /// </summary>
    protected override void OnDisabled() => pause.End();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        inactiveCallback = null;
    }

    void HoldInput()
    {
        pause.HoldBackKey();
        pause.HoldCover();
    }

    IEnumerator<Wait> PlaySwitch(Animator animator, string animationName, Action? end)
    {
        HoldInput();
        animator.Play(animationName);
        // Makes the animator enter the new state now. Otherwise Current could still be the old
        // one, and the loop would end at its first test.
        animator.Advance(0);
        while (animator.Current.Is(animationName))
            yield return Wait.NextFrame;
        // Comes before end, which may start the next animation and hold the input again. The other
        // way round, this would release that new hold.
        pause.End();
        end?.Invoke();
    }
}
