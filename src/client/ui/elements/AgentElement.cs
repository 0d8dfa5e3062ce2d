using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Stands for something that the owning screen has: "resources.gold" leads from the screen to it, "null" to nothing. It is looked
/// up when it is first needed, and gets then what the layout has told; later values stay here.
/// </summary>
[UIFrameLayout("ObjToUI")]
public sealed class AgentElement : CAElement, IUIElement
{
    public string? RefName;
    /// <summary>Layouts may tell it; the member's own class counts.</summary>
    public string? ClassName;

    private UIFrame? m_uiFrame;
    private IUIElement? m_uiElement;
    private FontSize m_tgtFontSize = FontSize.END;
    private FontType m_tgtFontType = FontType.END;
    private FontColor m_tgtNormalTxtColor = FontColor.Default;
    private Align? m_tgtAlignment;
    private RectF? m_rect;
    private bool told;
    private string[]? path;

    public override void SetFrame(UIFrame frame) => m_uiFrame = frame;

    /// <summary>The screen's member that this element stands for; null while the screen has none of that name. A caller may set a wrapper around it.</summary>
    public IUIElement? RealElement { get => m_uiElement ?? Resolve(); set => m_uiElement = value; }

    public object? RealObj => RealElement?.RealObj;

    public RectF rect
    {
        get => RealElement?.rect ?? m_rect ?? default;
        set
        {
            if (m_uiElement != null) m_uiElement.rect = value;
            else m_rect = value;
        }
    }

    public void Draw() => RealElement?.Draw();
    public bool IsShow => RealElement?.IsShow == true;
    public FontSize FontSizeEnum { set => m_tgtFontSize = value; }
    public FontType FontTypeEnum { set => m_tgtFontType = value; }
    public FontColor NormalTextColorEnum { set => m_tgtNormalTxtColor = value; }
    public Align Alignment { get => m_tgtAlignment ?? Align.MiddleCenter; set => m_tgtAlignment = value; }
    public string? Text { get; set; }

    private IUIElement? Resolve()
    {
        if (Find() is not { } found) return null;
        if (m_tgtFontSize != FontSize.END) found.FontSizeEnum = m_tgtFontSize;
        if (m_tgtNormalTxtColor != FontColor.Default) found.NormalTextColorEnum = m_tgtNormalTxtColor;
        if (m_tgtFontType != FontType.END) found.FontTypeEnum = m_tgtFontType;
        if (m_tgtAlignment is { } alignment) found.Alignment = alignment;
        else m_tgtAlignment = found.Alignment;
        if (Text != null) found.Text = Text;
        else Text = found.Text;
        if (m_rect is { } place) found.rect = place;
        return m_uiElement = found;
    }

    private IUIElement? Find()
    {
        if (RefName == null) return null;
        if (RefName == "null") return ObjToUI.CreateNullElement();
        var at = m_uiFrame?.FindProperty(UIMenu.ThisMenu)?.GetValue();
        if (at == null) return null;
        // PERF: what the screen does not have yet is looked for in every frame.
        foreach (var name in path ??= RefName.Split('.'))
        {
            if (MemberTable.Of(at.GetType()).Find(name) is not { CanRead: true } member) return Missing(at, name);
            if ((at = member.Get(at)) == null) return null;
        }
        return ObjToUI.Cast(at as UIObject) ?? ObjToUI.Cast(at as UIElement) ?? ObjToUI.Cast(at as Tile) ?? (IUIElement)ObjToUI.CreateNullElement();
    }

    /// <summary>A fault of the layout, told once: the place is asked for in every frame.</summary>
    private IUIElement? Missing(object at, string name)
    {
        if (!told)
            _GlobalLog.LogWarning(
                $"The layout names {RefName}, but {at.GetType().Name} has no {name}.{NearNames.Hint(name, MemberTable.Of(at.GetType()).All.Select(m => m.Name))}");
        told = true;
        return null;
    }
}
