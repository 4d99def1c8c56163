namespace Tessaron.Character.CharacterDetail;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The lock on a trait or a knack. It springs when the hero reaches the level at which it can be opened.</summary>
public sealed class SkillLock : Component
{
    const string UnLockAnimeName = "Play";

    [Field] Animator lockAnimator;
    [Field] CommonScrollButton lockButton;

    /// <summary>The hero's level when it was last looked at.</summary>
    int characterLv;

    public CommonScrollButton LockButton => lockButton;

    /// <param name="releaseLevel">From which it can be opened.</param>
    public void Refresh(bool isLocked, int releaseLevel)
    {
        Object.IsActiveSelf = isLocked;
        int level = CharacterDetailSingleManager.I.UserCharacterData.Level;
        if (isLocked && !CharacterDetailSingleManager.I.IsDataSetting && characterLv < level && level == releaseLevel)
            lockAnimator.Play(UnLockAnimeName);
        characterLv = level;
    }
}
