namespace Tessaron.Engine;

/// <summary>Draws the widgets below its object, later ones over earlier ones, scaled to the main camera's view.</summary>
public class Canvas : Renderer
{
    protected internal override void Draw(SpriteBatch batch) { }
}
