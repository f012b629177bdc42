/*
 * Adds typed operators and a Dispatch for zero to three arguments to Signal, which holds the
 * listeners. Each operator changes the signal it is given and returns that same object, or a new
 * one when the field was null, so the result must be assigned back, as += and -= do.
 */
namespace Veltrane.Game.Core;

/// <summary>A signal without arguments.</summary>
public sealed class RAction : Signal<Action>
{
    public static RAction operator +(RAction? signal, Action listener) => With(signal, listener);

    /// <summary>
    /// Removing from a null field leaves an empty signal there, so use IsHeard, not a null check,
    /// to learn whether anyone listens.
    /// </summary>
    public static RAction operator -(RAction? signal, Action listener) => Without(signal, listener);

    /// <summary>
    /// Nothing here catches exceptions: one thrown by a listener ends the round and reaches the
    /// caller.
    /// </summary>
    public void Dispatch() => CallEach(listener => listener());
}

/// <summary>A signal with one argument.</summary>
public sealed class RAction<T> : Signal<Action<T>>
{
    public static RAction<T> operator +(RAction<T>? signal, Action<T> listener) => With(signal, listener);

    public static RAction<T> operator -(RAction<T>? signal, Action<T> listener) => Without(signal, listener);

    public void Dispatch(T value) => CallEach(listener => listener(value));
}

/// <summary>A signal with two arguments.</summary>
public sealed class RAction<T1, T2> : Signal<Action<T1, T2>>
{
    public static RAction<T1, T2> operator +(RAction<T1, T2>? signal, Action<T1, T2> listener) =>
        With(signal, listener);

    public static RAction<T1, T2> operator -(RAction<T1, T2>? signal, Action<T1, T2> listener) =>
        Without(signal, listener);

    public void Dispatch(T1 first, T2 second) => CallEach(listener => listener(first, second));
}

/// <summary>A signal with three arguments.</summary>
public sealed class RAction<T1, T2, T3> : Signal<Action<T1, T2, T3>>
{
    public static RAction<T1, T2, T3> operator +(RAction<T1, T2, T3>? signal, Action<T1, T2, T3> listener) =>
        With(signal, listener);

    public static RAction<T1, T2, T3> operator -(RAction<T1, T2, T3>? signal, Action<T1, T2, T3> listener) =>
        Without(signal, listener);

    /// <summary>
    /// Listeners A, B and C, added in that order, are called C, B, A. If C removes A, only C and B
    /// run; one added during the round waits for the next.
    /// </summary>
    public void Dispatch(T1 first, T2 second, T3 third) => CallEach(listener => listener(first, second, third));
}
