namespace Ostrel;

/// <summary>What a line tells of a computer player's thoughts.</summary>
public enum AiLogType
{
    General,
    BidStrategy,
    BidCalculation,
    AnalysisGood,
    AnalysisBad,
    AnalysisNeutral,
    MajorStrategy,
    PlayStrategy,
    PlayCalculation,
}
