namespace Skirmora.Engine;

/// <summary>Places the areas right below its own.</summary>
public abstract class Group : Component, IContent
{
    internal abstract void Arrange(Rect rect);

    public abstract float MeasureWidth();

    public abstract float MeasureHeight(float width);
}
