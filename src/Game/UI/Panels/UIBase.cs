namespace Veltrane.Game.UI;

/// <summary>A component that is told when the panel whose root it sits on is added and removed.</summary>
public class UIBase : Component
{
    public virtual void Init() { }

    public virtual void Removed() { }
}
