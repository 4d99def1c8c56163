namespace Tessaron.Pvp;

/// <summary>A bullet of an enemy.</summary>
public interface IPvpBullet : IPvpAiRecognitionObject
{
    bool IsOccurrence { get; }
    float OccurrenceRange { get; }

    /// <summary>Of the bullet, or of what it will leave.</summary>
    float Width => IsOccurrence ? OccurrenceRange : Collider2D.Width();

    float IPvpAiRecognitionObject.Range => Width;
}
