/*
 * Holds the timing and colours of one flashing text, which FlashAnimation advances once a frame.
 * Even sweeps run from col1 to col2 and odd ones back. Reset must follow a change of frameCnt,
 * since the length of a sweep is worked out there.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class FlashAnimation
{
    /// <summary>One widget's flashing: a circle of sweeps lasts a second.</summary>
    public sealed class FlashData
    {
        public SimpleUIObj? obj;
        public Color col1, col2;
        public int frameCnt = 24, circleCnt = -1;

        private int currFrameIndex, currCircleIndex;
        private float tmpTiming, timePerFrame;

        public bool IsLoop => circleCnt == -1;
        public bool IsFinish => !IsLoop && currCircleIndex >= circleCnt;

        public void Reset()
        {
            (currFrameIndex, tmpTiming, currCircleIndex) = (0, 0, 0);
            timePerFrame = 1f / Math.Max(frameCnt, 1);
        }

        public void Stop()
        {
            Reset();
            Show(col1);
        }

        private void Show(Color color)
        {
            if (obj != null) SetUIObjectColor(obj, color);
        }

        public void Update()
        {
            // With a circleCnt of 0 this holds at the first update, so the text just takes col1.
            if (IsFinish)
            {
                Show(col1);
                return;
            }
            var (from, to) = currFrameIndex % 2 == 0 ? (col1, col2) : (col2, col1);
            Show(InterpolationColor(from, to, tmpTiming / timePerFrame));
            tmpTiming += Stage.Current.Clock.Delta;
            if (tmpTiming < timePerFrame) return;
            // Time beyond the sweep's end is dropped, so each sweep begins exactly at its first
            // colour.
            tmpTiming = 0;
            // With frameCnt 2 and circleCnt 3, the sixth finished sweep makes IsFinish true.
            if (++currFrameIndex < frameCnt) return;
            currFrameIndex = 0;
            currCircleIndex++;
        }
    }
}
