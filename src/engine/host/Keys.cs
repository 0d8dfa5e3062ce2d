/*
 * Turns an SDL keycode and the modifiers held with it into one GuiKey by way of two tables, one
 * for while the command modifier is down and one for all else; a key that the chosen table lacks
 * gives GuiKey.None.
 */
using SDL;

namespace Highmarch.Engine;

/// <summary>Which keys mean something to the game.</summary>
internal static class Keys
{
    public static GuiKey Of(SDL_Keycode key, SDL_Keymod held)
    {
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
        // The mask holds the left and the right key's bits, so either is enough. This table
        // answers for every key and nothing falls through to the plain one: with Ctrl on Linux,
        // Left gives WordLeft, but Enter gives None.
        if ((held & command) != 0)
            return key switch
            {
                SDL_Keycode.SDLK_C or SDL_Keycode.SDLK_INSERT => GuiKey.Copy,
                SDL_Keycode.SDLK_X => GuiKey.Cut,
                SDL_Keycode.SDLK_V => GuiKey.Paste,
                SDL_Keycode.SDLK_A => GuiKey.SelectAll,
                SDL_Keycode.SDLK_LEFT => GuiKey.WordLeft,
                SDL_Keycode.SDLK_RIGHT => GuiKey.WordRight,
                _ => GuiKey.None,
            };
        // Shift and Alt aren't looked at: Shift+Left is still Left.
        return key switch
        {
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => GuiKey.Enter,
            SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => GuiKey.Escape,
            SDL_Keycode.SDLK_BACKSPACE => GuiKey.Backspace,
            SDL_Keycode.SDLK_DELETE => GuiKey.Delete,
            SDL_Keycode.SDLK_LEFT => GuiKey.Left,
            SDL_Keycode.SDLK_RIGHT => GuiKey.Right,
            SDL_Keycode.SDLK_UP => GuiKey.Up,
            SDL_Keycode.SDLK_DOWN => GuiKey.Down,
            SDL_Keycode.SDLK_HOME => GuiKey.Home,
            SDL_Keycode.SDLK_END => GuiKey.End,
            SDL_Keycode.SDLK_TAB => GuiKey.Tab,
            _ => GuiKey.None,
        };
    }
}
