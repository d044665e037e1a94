#pragma once
#include <QString>
#include <functional>

class QWidget;

using Work = std::function<void()>;
using Figure = std::function<double()>;  ///< does its work and gives the milliseconds

double timeOf(const Work& work);
/// Until the window shows what the work does.
double timeToShow(QWidget& window, const Work& work);

/// Begins a table of figures; `other` names what the program is measured beside.
void printHeading(const QString& other);
void print(const QString& what, const QString& ours, const QString& other, const QString& ratio);
void printTime(const QString& what, double time);
/// Prints the best of many runs, the two taking turns.
void measure(const QString& what, const Figure& ours, const Figure& plain = {});
