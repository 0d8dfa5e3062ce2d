/*
 * Defines the timed nodes that GUIAnimation advances and removes once Timeout is true. The base
 * node counts the time and calls back at the end; the alpha and move nodes then set their widget
 * by Part.
 */
using System.Numerics;

namespace Highmarch.Client;

public sealed partial class GUIAnimation
{
    public abstract class AnimationNode
    {
        public UIObject? m_Control;
        public float m_Time, m_Elapse;
        public Action<object?>? m_Callback;
        public object? m_UserData;

        public bool Timeout => m_Time <= m_Elapse;

        /// <summary>How much of the node's time is over: 0 to 1.</summary>
        protected float Part => m_Time > 0 ? m_Elapse / m_Time : 1;

        public virtual void Update(float elapse)
        {
            m_Elapse += elapse;
            if (m_Elapse < m_Time) return;
            // Cut back to the full time so that Part ends at exactly 1: 0.9 plus 0.3 of a 1 second
            // node counts as 1.
            m_Elapse = m_Time;
            var told = m_Callback;
            m_Callback = null;      // once, even if he fails
            told?.Invoke(m_UserData);
        }
    }

    public sealed class DelayAnimationNode : AnimationNode;

    public sealed class AlphaAnimationNode : AnimationNode
    {
        public float m_FromAlpha, m_ToAlpha;

        public override void Update(float elapse)
        {
            // The callback runs in here, before the last alpha is written, so an alpha that it
            // sets on this widget is overwritten by m_ToAlpha.
            base.Update(elapse);
            m_Control?.alpha = m_FromAlpha + (m_ToAlpha - m_FromAlpha) * Part;
        }
    }

    public sealed class MoveAnimationNode : AnimationNode
    {
        public Vector2 m_FromPosition, m_ToPosition;

        public override void Update(float elapse)
        {
            base.Update(elapse);
            var at = Vector2.Lerp(m_FromPosition, m_ToPosition, Part);
            m_Control?.setXY(at.X, at.Y);
        }
    }
}
