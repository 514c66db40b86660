using System.Collections;

namespace Ext.Kiln3D.Cdn;

/// <summary>Watches a group of loads as one. Their handles are the group's own: it gives each back as it ends.</summary>
public sealed class WWWFileWaiting
{
    public delegate void OnDoneCallback(WWWFileWaiting waiting);

    private readonly List<WWWFile.Result> waitList = [];

    /// <summary>Called once, when every load has ended, well or not.</summary>
    public OnDoneCallback? Callback { get; set; }

    public int Count { get; private set; }

    public int DoneCount { get; private set; }

    /// <summary>So is a group without loads.</summary>
    public bool IsDone => Count == DoneCount;

    /// <summary>One of the loads failed or was given up.</summary>
    public bool HasFailed { get; private set; }

    public bool IsUpdating { get; private set; }

    /// <summary>0 to 1. Loads that do not keep their own count when they have ended.</summary>
    public float Progress { get; private set; } = 1;

    public bool IsPaused { get; set; }

    public void Add(WWWFile.Result? result)
    {
        if (result is null)
        {
            DebugX.LogError("WWWFILEWAIT_ERROR:RET_IS_NULL");
            return;
        }
        waitList.Add(result);
        Count++;
    }

    public void Start()
    {
        if (IsUpdating)
            return;
        (DoneCount, Progress, HasFailed, IsUpdating) = (0, 0, false, Count > 0);
        if (IsUpdating)
        {
            FrameTasks.Start(Task());
            return;
        }
        Progress = 1;
        Callback?.Invoke(this);
    }

    /// <summary>Gives up the loads that have not ended.</summary>
    /// <param name="isValueCancel">Stops their transfers too.</param>
    public void Cancel(bool isValueCancel)
    {
        foreach (WWWFile.Result result in waitList)
            result.Cancel(isValueCancel);
        Clear();
    }

    public void Clear()
    {
        waitList.Clear();
        (IsUpdating, Count, DoneCount, Progress) = (false, 0, 0, 1);
    }

    private IEnumerator Task()
    {
        while (IsUpdating && !IsDone)
        {
            if (!IsPaused)
                Look();
            yield return Until.EndOfFrame;
        }
        IsUpdating = false;
        Callback?.Invoke(this);
    }

    private void Look()
    {
        for (int i = waitList.Count - 1; i >= 0; i--)
        {
            if (!waitList[i].Value.IsDone)
                continue;
            HasFailed |= !waitList[i].Value.IsSucceed;
            waitList[i].Close();
            waitList.RemoveAt(i);
            DoneCount++;
        }
        float underWay = waitList.Sum(static result => result.Value.HasOption(WWWFile.OPTION_PROGRESS) ? result.Value.Progress : 0);
        Progress = IsDone ? 1 : (underWay + DoneCount) / Count;
    }
}
