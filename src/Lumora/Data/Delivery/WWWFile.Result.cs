namespace Ext.Kiln3D.Cdn;

public static partial class WWWFile
{
    /// <summary>A caller's own handle of a load. What was loaded stays in memory as long as he holds it.</summary>
    public sealed class Result : PoolDictionaryAutoObj<string, Data>
    {
        internal Result() { }

        ~Result() => Value?.__InternalDisconnect();

        /// <summary>Stays readable after the handle was given back.</summary>
        public new Data Value => field ??= base.Value!;

        /// <summary>Still held.</summary>
        public bool IsNotCanceled { get; private set; } = true;

        /// <summary>
        /// The caller needs it no longer. What is loaded stays in memory until others need the room; a running load ends unless others wait for it.
        /// </summary>
        public new void Close() => GiveBack(isKept: Value.IsSucceed, stops: true);

        /// <summary>The caller will hear no more. With the last handle the load fails and leaves the memory.</summary>
        /// <param name="isValueCancel">Stops the transfer too; else it ends unseen, and its file may still be kept.</param>
        public void Cancel(bool isValueCancel) => GiveBack(isKept: false, isValueCancel);

        private void GiveBack(bool isKept, bool stops)
        {
            if (!IsNotCanceled)
                return;
            IsNotCanceled = false;
            GC.SuppressFinalize(this);
            if (Value.__InternalDisconnect() && !isKept)
            {
                if (!Value.IsSucceed)
                    Value.__InternalFailed(null, "Canceled");
                Value.IsCanceled = stops;
                Remove();
            }
            base.Close();
        }
    }
}
