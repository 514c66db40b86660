namespace Lumora;

/// <summary>The tabs of the help scene. The texts from these codes on are the addresses of their pictures.</summary>
public enum HelpTab
{
    League = 25106001,
    Music = 25206001,
    Card = 25306001,
    CardBook = 25506001,
    LiveTheme = 25706001,
    Probability = 25606001,
}
