/*
 * Translates SDL key codes into the engine's keys, with left and right modifiers merged and
 * unknown keys given as Key.None.
 */
using SDL;
using Veltrane.Engine.Input;
using static SDL.SDL_Keycode;

namespace Veltrane.Desktop.Window;

/// <summary>The engine's name for each key that it knows.</summary>
internal static class KeyMap
{
    /// <summary>
    /// Letters are mapped by distance: SDLK_C lies 2 after SDLK_A and becomes Key.A + 2, so the
    /// letters in Key must stay consecutive and in alphabetical order. The Command key counts as
    /// Control on macOS only; elsewhere that key falls through to None.
    /// </summary>
    public static Key ToKey(SDL_Keycode code) =>
        code switch
        {
            >= SDLK_A and <= SDLK_Z => Key.A + (int)(code - SDLK_A),
            SDLK_ESCAPE or SDLK_AC_BACK => Key.Escape,
            SDLK_RETURN or SDLK_KP_ENTER => Key.Enter,
            SDLK_TAB => Key.Tab,
            SDLK_SPACE => Key.Space,
            SDLK_BACKSPACE => Key.Backspace,
            SDLK_DELETE => Key.Delete,
            SDLK_LEFT => Key.Left,
            SDLK_RIGHT => Key.Right,
            SDLK_UP => Key.Up,
            SDLK_DOWN => Key.Down,
            SDLK_HOME => Key.Home,
            SDLK_END => Key.End,
            SDLK_LSHIFT or SDLK_RSHIFT => Key.Shift,
            SDLK_LCTRL or SDLK_RCTRL => Key.Control,
            SDLK_LGUI or SDLK_RGUI when OperatingSystem.IsMacOS() => Key.Control,
            SDLK_LALT or SDLK_RALT => Key.Alt,
            _ => Key.None,
        };
}
