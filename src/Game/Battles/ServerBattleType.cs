namespace Hufu.Game.Battles;

/// <summary>Types of battle. The client sends the type to the server at the start and at the end of a battle.</summary>
public static class ServerBattleType
{
    public const int Ordinary = 0;
    public const int Arena = 1;
    public const int ResourceMonster = 2;
    public const int BATTLE_TYPE_OF_LIMITBATTLE = 10;
}
