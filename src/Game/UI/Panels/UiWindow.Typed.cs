namespace Veltrane.Game.UI;

/// <summary>A panel that is opened with one record, as every panel with more than two arguments is.</summary>
public abstract class UiWindow<TArguments> : UiWindow
    where TArguments : class
{
    public sealed override void OpenWindow(object?[] param) => OpenWindow(Read(param));

    /// <summary>Fills the panel.</summary>
    protected abstract void OpenWindow(TArguments arguments);

    protected virtual TArguments Read(object?[] param) =>
        param is [TArguments arguments]
            ? arguments
            : throw new ArgumentException($"{GetType().Name} is opened with one {typeof(TArguments).Name}.");
}
