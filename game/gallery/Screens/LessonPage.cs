/*
 * Lets the locks, the message, the line and the arrow of the lessons be tried with four buttons.
 * OnStarted wires them and shows the locks shut; Turn and Show each flip a flag of their own and
 * pass the new state on.
 */
namespace Tessaron.Gallery;

using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Locks on features, and how lessons speak.</summary>
public sealed class LessonPage : Component
{
    public List<TutorialLockButton> Locks;
    public TutorialMessageDialog Message;
    public TutorialSimpleMessage Line;
    public TutorialArrowController Arrow;
    public CommonButton Open, Explain, Cheer, Point;

    bool isOpen, isPointing;

    protected override void OnStarted()
    {
        Open.SetClick(Turn);
        Explain.SetClick(Say);
        Cheer.SetClick(Line.SetClear);
        Point.SetClick(Show);
        ShowLocks();
    }

    void Turn()
    {
        isOpen = !isOpen;
        // SetOpen is only called from ShowLocks, so a change of isOpen isn't seen without this
        // call.
        ShowLocks();
    }

    void ShowLocks()
    {
        foreach (var button in Locks)
        {
            button.SetOpen(isOpen);
            button.SetText("Rank 9");
        }
    }

    void Say()
    {
        // The copy goes under the canvas above this page and is destroyed on closing, so the
        // template can be used again.
        var dialog = Message.Copy(Object.GetAbove<Canvas>()!.Object);
        dialog.SetTitle("Grafting");
        dialog.SetContent("Two branches meet.\nThe rest is sap and patience.");
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.SetActive(true);
    }

    void Show()
    {
        isPointing = !isPointing;
        if (isPointing)
            Arrow.SetAnimationStart();
        else
            Arrow.SetAnimationEnd();
    }
}
