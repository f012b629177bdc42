namespace Veltrane.Engine.Drawing;

/// <summary>What a text's characters don't tell: Japanese shares them with Chinese, but shapes and breaks them in its own way.</summary>
public static class Writing
{
    public static Func<bool> IsJapanese { get; set; } = () => false;
}
