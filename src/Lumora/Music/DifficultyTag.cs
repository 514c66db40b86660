namespace Lumora;

/// <summary>The coloured word for a difficulty.</summary>
public class DifficultyTag : Component
{
    /// <summary>One for each difficulty.</summary>
    public SceneObject[] tags = [];

    public void Show(Difficult difficult)
    {
        for (int i = 0; i < tags.Length; i++)
            tags[i].SetActive(i == (int)difficult);
    }
}
