/*
 * Carries one load from start to end as an iterator that a frame task steps through. Run tries the
 * copy on this machine if its version fits, then the places in order, and a try that gives nothing
 * usable makes way for the next. Decoding and storing are handed to background work while the
 * iterator waits. Complete or Fail ends the shared Data and tells the handle that began; handles
 * that joined hear of it from Update.
 */
using System.Collections;

namespace Ext.Kiln3D.Cdn;

public static partial class WWWFile
{
    /// <summary>One load on its way: from the copy on this machine, else from the first place that delivers.</summary>
    private sealed class LoadInfo(Result result, string? version, OnResultCallback? callback)
    {
        /// <summary>A place that says nothing for so long counts as dead.</summary>
        private const int SilenceSeconds = 20;

        private const int OwnCopy = -1;

        private readonly Data data = result.Value;

        // Others may still wait for the file when the handle that began has left the memory.
        private readonly string? ramKey = result.Dictionary is null ? null : result.Key;

        /// <summary>
        /// Kept from place to place and passed on only when no place is left; a later success
        /// leaves them unread.
        /// </summary>
        private Exception? except;
        private string? error;

        public Result Result => result;

        private bool IsSaveOnly => data.HasOption(OPTION_SAVE_ONLY);

        private bool IsReversed => data.Type is TYPE.ReverseVideo or TYPE.ReverseTexture;

        public IEnumerable Run()
        {
            bool hasCopy = FileExists(data.FilePath, version);
            if (hasCopy && IsSaveOnly)
            {
                Complete(null, OwnCopy);
                yield break;
            }
            // Takes the version file along: Store writes none when no version is wanted, so an old
            // one would vouch for the new file.
            if (!hasCopy)
                RemoveFile(data.FilePath);
            // With a fitting copy and two places the order is -1, 0, 1; without a copy it begins
            // at 0, and an empty list then leads straight to Fail.
            for (int place = hasCopy ? OwnCopy : 0; place < data.Locations.Length; place++)
            {
                // The own copy needs no version probe, since FileExists has compared it, and
                // noSave keeps it from being written over itself.
                Location from = place == OwnCopy ? new(MakeFileUri.Rebuild(data.FilePath, isRootSlash: true), noSave: true) : data.Locations[place];
                // A place that may lag behind is first asked for its small version file, so that
                // no outdated content is downloaded.
                if (version is not null && !from.isLastVersion)
                {
                    using HttpRequest probe = Ask(MakeVersionPath(from.url));
                    yield return probe;
                    if (!probe.IsSucceeded || probe.AnswerText != version)
                        continue;
                }
                using HttpRequest request = Ask(from.url);
                while (!request.IsDone)
                {
                    yield return Until.NextFrame;
                    // Whoever set this has already marked the data as failed, so the load ends
                    // here without Fail.
                    if (data.IsCanceled)
                        yield break;
                    // Half a transfer shows as 0.495; the full 1 comes only when the data is done.
                    if (data.HasOption(OPTION_PROGRESS))
                        data.Progress = 0.99f * request.Progress;
                }
                if (!request.IsSucceeded)
                {
                    error = request.Error;
                    DebugX.LogWarning("WWWFILE_ERROR_LOCATION:{0}, PATH:{1}, ERROR:{2}", from.url, data.FilePath ?? "null", error);
                    continue;
                }

                object? raw = null;
                // Make gives null for Video, so such a load needs OPTION_SAVE_ONLY or it fails at
                // each place.
                if (!IsSaveOnly)
                {
                    BackgroundWork<object?> making = Background.Run(() => Make(request.Answer, from.url, isReversed: place == OwnCopy && IsReversed));
                    yield return making;
                    raw = making.Result;
                    if (raw is null && place == OwnCopy)
                        DebugX.LogWarning("WWWFILE_FAILED_FROM_FILE:{0}", from.url);
                    if (raw is null)
                        continue;
                }
                if (!from.noSave && data.FilePath is { } file)
                {
                    BackgroundWork<bool> storing = Background.Run(() =>
                    {
                        Store(file, IsReversed ? Reverse(request.Answer) : request.Answer, version);
                        return true;
                    });
                    yield return storing;
                    // A load that already has its content in memory still succeeds when storing
                    // fails; one that only saves must try elsewhere.
                    if (storing.Fault is { } fault)
                    {
                        (except, error) = (fault, fault.Message);
                        DebugX.LogWarning("WWWFILE_EXCEPT_LOCATION:{0}, PATH:{1}, ERROR:{2}", from.url, file, fault);
                        if (IsSaveOnly)
                            continue;
                    }
                }
                Complete(raw, place);
                yield break;
            }
            Fail(except, error);
        }

        public void Fail(Exception? fault, string? reason)
        {
            // The last handle may have been cancelled meanwhile, which already ended the data; it
            // must not end twice.
            if (data.IsDone)
                return;
            data.__InternalFailed(fault, reason);
            Tell(result, callback);
        }

        private void Complete(object? raw, int place)
        {
            // Given up by all who wanted it.
            if (data.IsDone)
                return;
            bool wantsSize = data.HasOption(OPTION_GET_FILE_SIZE) && File.Exists(data.FilePath);
            // Comes before the weighing, because MemorySize reads Raw and the entry was opened
            // with weight 0.
            data.__InternalComplete(raw, place, wantsSize ? (int)new FileInfo(data.FilePath!).Length : 0);
            if (ramKey is not null)
                RamCacheMap?.ModifyWeight(ramKey, data.MemorySize);
            Tell(result, callback);
        }

        private static HttpRequest Ask(string url) => new HttpRequest(url) { SilenceSeconds = SilenceSeconds }.Send();

        /// <summary>What the caller wants to have of the file; null when it is no such thing.</summary>
        private object? Make(byte[] content, string name, bool isReversed)
        {
            if (isReversed)
                content = Reverse(content);
            return data.Type switch
            {
                TYPE.Texture or TYPE.ReverseTexture => Pictures.Decode(content, name),
                TYPE.Bytes or TYPE.ReverseVideo => content,
                _ => null,
            };
        }

        /// <summary>
        /// Turns a copy around, as Run uses the answer for both Make and Store. Bytes 1 2 3 are
        /// stored as 3 2 1, and a second pass restores them.
        /// </summary>
        private static byte[] Reverse(byte[] content)
        {
            byte[] reversed = [.. content];
            Array.Reverse(reversed);
            return reversed;
        }
    }
}
