namespace Lumora;

/// <summary>What is explained at a first visit. The texts from these codes on are the addresses of its pictures.</summary>
public enum FirstHelp
{
    League = 26106001,
    Music = 26206001,
    Card = 26306001,
    CardBook = 181401001,
    LumLeague = 25600001,
    LumMusic = 25700001,
    LiveTheme = 26606001,
    Store_LobbyBG = 26406001,
}
