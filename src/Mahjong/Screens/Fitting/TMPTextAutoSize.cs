using System.Numerics;
using Engine;

namespace Mahjong;

/// <summary>Gives several labels one size of letters: the largest at which the longest of their texts fits.</summary>
public sealed class TMPTextAutoSize : Component
{
    public List<Label> _labels = [];

    /// <summary>The smallest and the largest size that may come out.</summary>
    public Vector2 _size = new(18, 72);

    /// <summary>Whether it looks every frame which text is the longest.</summary>
    public bool _executeOnUpdate = true;

    /// <summary>The label whose text decides.</summary>
    private int _currentIndex = -1;

    public void Execute()
    {
        var longest = 0;
        for (var i = 1; i < _labels.Count; i++)
        {
            if (_labels[i].PlainLength > _labels[longest].PlainLength)
            {
                longest = i;
            }
        }
        if (_labels.Count > 0 && longest != _currentIndex)
        {
            OnChanged(longest);
        }
    }

    public void OnChanged(int index)
    {
        foreach (var label in _labels)
        {
            label.IsAutoSized = false;
        }
        _currentIndex = index;
        var deciding = _labels[index];
        deciding.MinSize = _size.X;
        deciding.MaxSize = _size.Y;
        deciding.IsAutoSized = true;
        deciding.RebuildNow();
    }

    public void OnUpdateCheck()
    {
        if (_currentIndex < 0 || _currentIndex >= _labels.Count)
        {
            return;
        }
        var deciding = _labels[_currentIndex];
        foreach (var label in _labels)
        {
            if (label != deciding)
            {
                label.IsAutoSized = false;
                label.FontSize = deciding.FontSize;
            }
        }
    }

    protected override void OnFrame()
    {
        if (_executeOnUpdate)
        {
            Execute();
        }
        OnUpdateCheck();
    }
}
