using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a pop-up after the login shows: texts, a picture and up to three buttons.</summary>
public sealed class LoginPopupParam
{
    public enum ButtonTextureType { None, Blue }

    /// <summary>Which of the dialog's arrangements.</summary>
    public int type;
    public string title = "", content = "";
    public ITexture? pic;
    /// <summary>The dialog's buttons; without any it has a cross to close it.</summary>
    public ButtonParam[]? btnParams;
    /// <summary>Runs when the dialog has been closed.</summary>
    public Action? onPopMenu;

    public sealed class ButtonParam
    {
        /// <summary>The key of the button's caption.</summary>
        public string txt = "";
        /// <summary>Where the button leads, unless it has an action.</summary>
        public string linkType = "", param = "";
        public Action? onClick;
        public bool closeAfterClick = true;
        public ButtonVisualStyle? style;
    }

    public sealed class ButtonVisualStyle
    {
        /// <summary>The button's place; without a size the dialog places it.</summary>
        public RectF rect;
        public ButtonTextureType textureType = ButtonTextureType.Blue;
        public FontColor fontColor = FontColor.Button_White;
        public FontSize fontSize = FontSize.Font_25;
    }
}
