using System.Text.Json;
using Hufu.Engine;

namespace Hufu.Game.State;

/// <summary>What the player has chosen for battles, kept on this machine. The names are those in the file.</summary>
public sealed class BattleConfigData : LocalDataBase
{
    public List<BattleSceneFormation> formations { get; set; } = [];

    public bool showHeroIcon { get; set; } = true;

    public bool autoSkill { get; set; }

    private static string FilePath => Path.Combine(Machine.DataFolder, "battle_config_data.json");

    /// <summary>What was kept; how a new player begins when there is nothing that can be read.</summary>
    public static BattleConfigData Load()
    {
        try
        {
            if (File.Exists(FilePath) && JsonSerializer.Deserialize<BattleConfigData>(File.ReadAllBytes(FilePath)) is { formations: not null } saved)
                return saved;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error(fault);
        }

        return new BattleConfigData();
    }

    /// <summary>Writes beside the old file first, so that a crash leaves one of the two whole.</summary>
    public void Save()
    {
        try
        {
            Directory.CreateDirectory(Machine.DataFolder);
            File.WriteAllBytes(FilePath + ".new", JsonSerializer.SerializeToUtf8Bytes(this));
            File.Move(FilePath + ".new", FilePath, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error(fault);
        }
    }
}
