namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Util;

/// <summary>The first question to a new player.</summary>
public sealed class TutorialLanguageDialog : CommonDialog
{
    /// <param name="completedCallBack">Gets the language; storing it is left to the caller.</param>
    public void Init(Action<LocalizeType> completedCallBack, LocalizeType currentLanguage) => throw new NotImplementedException();
}
