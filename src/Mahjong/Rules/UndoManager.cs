using Engine;

namespace Mahjong;

/// <summary>Keeps the taps of the opened level that can be taken back. The list itself is saved with the
/// board.</summary>
public sealed class UndoManager : Component
{
    private static readonly AppValue<UndoManager?> _instance = new();

    /// <summary>How many steps can be undone.</summary>
    private int _index;

    public static UndoManager? Get => SceneSingleton.Find(_instance);

    public List<Move> Commands => DataManager.Get!.CurrentOpenedLevel.undoList;

    /// <summary>The step that an undo would take back.</summary>
    public Move? Latest => Commands.LastOrDefault();

    public void SetCommandListIndex(List<Move> moves) => _index = moves.Count;

    public void AddCommand(Move move)
    {
        Commands.RemoveRange(_index, Commands.Count - _index);
        Commands.Add(move);
        _index++;
    }

    public void UndoCommand(Action onStart, Action onComplete)
    {
        if (_index <= 0)
        {
            return;
        }
        onStart();
        Commands[_index - 1].Undo(onComplete);
        Commands.RemoveAt(_index - 1);
        _index--;
    }

    /// <summary>Drops the step of a tile that has left the game.</summary>
    public void RemoveFromUndo(int tileUniqueId)
    {
        var step = Commands.FindIndex(move => move.uniqueId == tileUniqueId);
        if (step >= 0)
        {
            Commands.RemoveAt(step);
            _index--;
        }
    }
}
