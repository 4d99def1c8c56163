namespace Tessaron.Engine;

/// <summary>Is told what a <see cref="Playhead"/> passes. Whoever answers false has begun something else: it tells no more.</summary>
interface IMotionListener
{
    bool OnCalled(in MotionEvent called);
    bool OnCompleted();
}
