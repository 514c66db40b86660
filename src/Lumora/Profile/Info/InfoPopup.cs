namespace Lumora;

/// <summary>The player's own page.</summary>
public sealed class InfoPopup : PlayerPagePopup
{
    public void OnEdit() { }

    // Called by the layout.

    private void OnSearch() => StartTask(Search());

    private void OnShare() { }

    private System.Collections.IEnumerator Search()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Flow<bool> search = Flow.Of<bool>(InfoUserSearchAssist.Open);
        yield return StepAside(search);
        if (search.Answer)
            MoveOn();
    }
}
