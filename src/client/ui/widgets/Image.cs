using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A label that shows a picture and never a text.</summary>
public class Image : Label
{
    protected GuiContent prot_getGUIContent(ITexture? image, string? tips = null) => prot_getGUIContent("", image, tips);
}
