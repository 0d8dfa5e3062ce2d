using System.Numerics;

namespace Highmarch.Client;

/// <summary>Waits, fades and moves of one screen, all at the same time. Its owner advances them.</summary>
public sealed partial class GUIAnimation
{
    private readonly List<AnimationNode> m_AnimationList = [];

    /// <summary>Does nothing but call back after a time.</summary>
    public void AddDelayAnimation(UIObject? control, float time, Action<object?>? callback, object? userData) =>
        m_AnimationList.Add(new DelayAnimationNode { m_Control = control, m_Time = time, m_Callback = callback, m_UserData = userData });

    /// <summary>Takes the widget from one alpha to another. It has the first one at once.</summary>
    public void AddAlphaAnimation(UIObject control, float time, Action<object?>? callback, object? userData, float fromAlpha, float toAlpha)
    {
        (control.alphaEnable, control.alpha) = (true, fromAlpha);
        m_AnimationList.Add(new AlphaAnimationNode
        {
            m_Control = control, m_Time = time, m_Callback = callback, m_UserData = userData, m_FromAlpha = fromAlpha, m_ToAlpha = toAlpha,
        });
    }

    /// <summary>The widget stands at the first place at once.</summary>
    public void AddMoveAnimation(UIObject control, float time, Action<object?>? callback, object? userData, Vector2 fromPosition, Vector2 toPosition)
    {
        control.setXY(fromPosition.X, fromPosition.Y);
        m_AnimationList.Add(new MoveAnimationNode
        {
            m_Control = control, m_Time = time, m_Callback = callback, m_UserData = userData, m_FromPosition = fromPosition, m_ToPosition = toPosition,
        });
    }

    /// <summary>Advances each by so many seconds. What is added meanwhile begins with the next update.</summary>
    public void Update(float elapse)
    {
        var left = m_AnimationList.Count;
        for (var i = 0; left > 0; left--)
        {
            var node = m_AnimationList[i];
            node.Update(elapse);
            if (i >= m_AnimationList.Count || m_AnimationList[i] != node) return;   // who was told of the end has cleared the list
            if (node.Timeout) m_AnimationList.RemoveAt(i);
            else i++;
        }
    }

    /// <summary>Drops all animations without calling back.</summary>
    public void Clear() => m_AnimationList.Clear();
}
