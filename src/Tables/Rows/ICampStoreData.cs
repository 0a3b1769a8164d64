namespace Hufu.Tables;

/// <summary>A level of a camp building that produces goods and stores them until they are collected.</summary>
public interface ICampStoreData : ICampLevelData
{
    float OutputPerHour { get; }

    /// <summary>Number of hours after which the store is full.</summary>
    float OutputHourLimit { get; }
}
