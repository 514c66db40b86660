namespace Lumora;

public partial class IngameView
{
    /// <summary>What happens on the lane of a channel.</summary>
    public sealed class TrackInfo
    {
        public enum TRACK_STATE
        {
            /// <summary>The channel is no lane of this chart.</summary>
            None = -1,
            Idle,

            /// <summary>Pressed in this frame.</summary>
            UseBegan,

            /// <summary>A finger slid onto it.</summary>
            UseMoved,
            Use,

            /// <summary>The finger went to another lane.</summary>
            Lost,

            /// <summary>The finger was lifted.</summary>
            End,
            UseOnetime,
        }

        public TRACK_STATE State { get; set; } = TRACK_STATE.None;
        public IngameTouch? Touch { get; set; }

        public bool IsPressed => State is TRACK_STATE.UseBegan or TRACK_STATE.UseMoved or TRACK_STATE.Use;

        public void Clear()
        {
            if (State != TRACK_STATE.None)
                State = TRACK_STATE.Idle;
            Touch = null;
        }

        internal void Set(TRACK_STATE state, IngameTouch? touch)
        {
            State = state;
            Touch = touch;
        }
    }
}
