namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Chooses a language, whose name it bears in that language.</summary>
public sealed class LanguageButton : CommonButton
{
    [Field] LocalizeType localizeType;

    /// <summary>Hangs on the chosen one.</summary>
    [Field] SceneObject mark;

    public LocalizeType LocalizeType => localizeType;
    public bool IsActive { get; private set; }

    public void SetClick(Action<LocalizeType> action) => SetClick(() => action(localizeType));

    public void SetActive(bool isActive)
    {
        IsActive = isActive;
        mark.IsActiveSelf = isActive;
    }
}
